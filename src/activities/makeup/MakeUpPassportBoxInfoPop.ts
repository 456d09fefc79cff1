/*
 * Fills the popup once, in onInit, from the state the pass module holds at that moment. The box id
 * in the popup data picks which list of rewards is shown as the contents, while the table of
 * chances is the same for both boxes. Later changes in the module do not reach an open popup.
 */
import { services } from '../../core/services.ts';
import { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { RewardLines } from '../shared/RewardLines.ts';

/** What lies in a box of the makeup pass, and what may come into it. */
export class MakeUpPassportBoxInfoPop extends BasePop {
  static override readonly type = 'MakeUpPassportBoxInfoPop';
  rewards!: RewardLines;
  emptyNode!: Node;
  probalityItemParent!: Node;
  /** a row with "name" and "chance" */
  probalityItem!: Prefab;
  /** 0 for the first pass's box */
  boxID = 0;

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { boxID } = (data ?? {}) as { boxID?: number };
    // Compared with undefined because 0 is a valid id, which a plain falsy test would reject.
    if (boxID === undefined) {
      this.logger.error('pop param error. data:', data);
      return;
    }
    this.boxID = boxID;
    const { passBoxRewardCfgs, passBoxRewards1, passBoxRewards2 } = services.moduleManager.actMakeupBoardModule;
    const inside = boxID ? passBoxRewards2 : passBoxRewards1;
    this.emptyNode.active = !inside.length;
    this.rewards.show(inside);

    const rows = this.probalityItemParent;
    // Adds just the missing rows: with 2 present and 5 entries, i runs through 2, 3 and 4. Rows
    // beyond the table find no entry below and are hidden.
    for (let i = rows.children.length; i < passBoxRewardCfgs.length; i++) rows.add(this.probalityItem.build());
    for (const [i, row] of rows.children.entries()) {
      const chance = passBoxRewardCfgs[i];
      row.active = !!chance;
      if (!chance?.Prop) continue;
      row.find('name')!.getComponent(Label)!.text = `${chance.Prop.Num} ${nameOf(chance.Prop)}:`;
      row.find('chance')!.getComponent(Label)!.text = `${chance.Percentage}%`;
    }
  }
}

function nameOf({ ID, Type }: UniProp): string {
  const { dataManager } = services;
  if (Type === UniPropType.UniPropTypeProperty) return dataManager.property.propertyName(ID);
  // An empty title ends up as '???' too, because of the ||.
  return (Type === UniPropType.UniPropTypeThing && dataManager.findThingAttr(ID)?.descTitle) || '???';
}
