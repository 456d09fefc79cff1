import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { bezier, moved } from '../../engine/math.ts';
import { curves } from '../../engine/motion/easing.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { type PropertyType, UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { BasePop } from '../../ui/popups/BasePop.ts';
import { SHOPS } from '../../wallet/flights/FlyEffects.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** A popup that shows what was bought arrive. */
export interface StorePopup extends BasePop {
  /** where things fly to */
  readonly flyStop: Node;
  getPropertyIcon(type: PropertyType): Node | null | undefined;
}

/** Base of whatever sells something: what was bought flies to the shop around it, or to where it belongs. */
export abstract class BaseGoodsHandler extends BaseComponent {
  static override readonly type: string = 'ui.BaseGoodsHandler';

  /** the open store, or an activity's open shop */
  getStorePop(): StorePopup | null {
    const { popupManager } = services;
    const open = SHOPS.map((id) => popupManager?.getExistsPopup(id)?.popup);
    return (open.find(Boolean) as StorePopup | undefined) ?? null;
  }

  /** A thing's picture flies off in a bow, and grows smaller on its way; not out of a shop that has closed meanwhile. */
  async _playThingCollect(sprite: Sprite, onDone?: () => void): Promise<void> {
    const { dataManager, effectLayer, propertyUI } = services;
    const stop =
      this.getStorePop()?.flyStop ?? effectLayer?.collectNodes.get(dataManager.curView) ?? propertyUI?.starIcon;
    if (effectLayer && stop && sprite.node.activeInTree) {
      const { width, height, worldPosition } = sprite.node;
      const from = effectLayer.node.toLocal(worldPosition);
      const to = effectLayer.node.toLocal(stop.worldPosition);
      const far = Math.hypot(to.x - from.x, to.y - from.y);
      const flying = effectLayer.node.add(
        node('bought', { ...from, size: [width, height] }, [make(Sprite, { frame: sprite.frame })]),
      );
      const onUpdate = (ratio: number) => {
        const way = curves.box_reward(ratio);
        const [out, home] = [moved(from, -far / 8, far / 8), moved(to, -far / 8, far / 16)];
        Object.assign(flying, bezier(from, out, home, to, way), { scale: 2 - 1.6 * way });
      };
      await tween(flying)
        .to(0.6 + 0.25 * Math.random(), {}, { onUpdate })
        .waitComplete();
      flying.destroy();
    }
    onDone?.();
  }

  /** Icons of a currency burst out of a node and fly to its counter. */
  _playPropertyCollect(from: Node, propertyType: PropertyType): void {
    const { effectLayer } = services;
    effectLayer?.playPropertyCollectAnimationNew({ from: effectLayer.node.toLocal(from.worldPosition), propertyType });
  }

  /** What was bought flies out of the cells that showed it; the player has it already. */
  protected flyOut(rewards: readonly UniProp[], cells: readonly RewardItem[]): void {
    if (!this.isValid || !this.node.activeInTree) return;
    for (const [i, { Type, ID }] of rewards.entries()) {
      const cell = cells[i];
      if (cell && Type === UniPropType.UniPropTypeThing) this._playThingCollect(cell.thing!);
      else if (cell && Type === UniPropType.UniPropTypeAct) this._playThingCollect(cell.actProp!);
      else if (cell && Type === UniPropType.UniPropTypeProperty) this._playPropertyCollect(cell.node, ID);
    }
  }
}
