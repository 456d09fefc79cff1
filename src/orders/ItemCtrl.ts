import { StepType } from '../board/guide/StepType.ts';
import { endTutorialStep } from '../board/guide/tutorial.ts';
import { BaseComponent } from '../core/BaseComponent.ts';
import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import { curves } from '../engine/motion/easing.ts';
import { tween } from '../engine/motion/Tween.ts';
import type { Prefab } from '../engine/prefab.ts';
import type { Sprite } from '../engine/Sprite.ts';
import { PropertyType } from '../net/schema/enums.ts';

const SECONDS = 0.5;
/** the share of the time at which the flight turns towards its end */
const TURN = 0.4;
const RISE = 20;

/** A crystal that a guest pays: it flies to its counter in the top bar. */
export class ItemCtrl extends BaseComponent {
  static override readonly type = 'ItemCtrl';
  icon!: Sprite;
  /** runs along the ground below it */
  shadow!: Prefab;

  posToDogInMerge(): void {
    const { node } = this;
    const { dataManager, eventMgr, propertyUI } = services;
    const from = node.worldPosition;
    const to = propertyUI?.getPropertyIcon(PropertyType.Crystal)?.worldPosition ?? from;
    const shadow = this.shadow.build();
    eventMgr.emit(EVT.ITEM_PARENT_NODE, [shadow, from]);
    const [x, y] = [to.x - from.x, to.y - from.y];
    tween(node)
      .to(
        SECONDS,
        {},
        {
          onUpdate: (passed) => {
            const height = curves.crystal(passed);
            const rise = passed < TURN ? from.y + (y + RISE) * height : to.y + RISE * height;
            node.worldPosition = { x: from.x + x * passed, y: rise };
            node.scale = 0.4 + 0.85 * height;
            shadow.worldPosition = { x: from.x + x * passed, y: from.y + y * passed };
          },
        },
      )
      .start()
      .ended.then(() => {
        propertyUI?.playCallBackAni(PropertyType.Crystal);
        // it may have gone on by itself when the board was fetched anew
        if (dataManager.getCurGuide()?.stepType === StepType.E_TOUCH) endTutorialStep();
        node.destroy();
        shadow.destroy();
      });
  }
}
