/*
 * Shows the card groups in rows of three under the player's totals, with ways to the store and to
 * an explanation. The buttons are wired once on load, while the rows are filled again at every
 * opening from the module's list, in its order. Each cell gets the very group object that the
 * module holds, so a claim made through a cell changes the shared data.
 */
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { StorePlace } from '../../ui/openStore.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { CardGroupEntranceLine } from './CardGroupEntranceLine.ts';

/**
 * Has to equal the number of entrances in the line prefab: with fewer of them groups would be
 * skipped, with more some would appear twice.
 */
const IN_LINE = 3;

const report = (action: number) =>
  AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_130, action, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3);

/** All groups of the card collection. */
export class CardCollectionPop extends BasePop {
  static override readonly type = 'pop.CardCollectionPop';
  lbStar!: Label;
  lbPower!: Label;
  lbCoin!: Label;
  lbDiamond!: Label;
  btnInfo!: ButtonFixed;
  btnBuyCard!: ButtonFixed;
  btnRecycleCard!: ButtonFixed;
  entranceParent!: Node;
  entranceLinePrefab!: Prefab;

  protected override onLoad(): void {
    super.onLoad();
    this.btnInfo.node.on('click', this.explain, this);
    this.btnBuyCard.node.on('click', this.goToStore, this);
    this.btnRecycleCard.node.on('click', () => {
      services.gm.lightTips?.show(textOf(['卡牌回收功能暂未开启', 'Card recycling is not open yet']));
    });
    // Keeps the totals right while the popup is open, for instance after a reward has been paid
    // out.
    this.onEvent(EVT.PROPERTY_UPDATED, this.showTotals);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.showTotals();
    const { cardGroups } = services.moduleManager.cardCollectModule;
    const lines = this.entranceParent;
    // Rounded up so that a partly filled row still counts: 10 groups need 4 lines, the last with
    // one group and two hidden cells.
    const count = Math.ceil(cardGroups.length / IN_LINE);
    // Adds only what is short, so lines from an earlier opening are used again.
    while (lines.children.length < count) lines.add(this.entranceLinePrefab.build());
    for (const [row, line] of lines.children.entries()) {
      line.active = row < count;
      for (const [i, entrance] of line.getComponent(CardGroupEntranceLine)!.items.entries()) {
        const group = cardGroups[row * IN_LINE + i];
        entrance.node.active = !!group;
        if (group) entrance.setData(group);
      }
    }
  }
  private showTotals(): void {
    const { diamond, gold, power, star } = services.dataManager.property;
    this.lbStar.text = `${star}`;
    this.lbPower.text = `${power}`;
    this.lbCoin.text = `${gold}`;
    this.lbDiamond.text = `${diamond}`;
  }

  private explain(): void {
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_6);
    const param = { spineName: 'card_collection_readme' };
    services.popupManager?.open(PopupId.COMMON_SPINE_SHOW, { data: { param } });
  }
  private goToStore(): void {
    services.popupManager?.open(PopupId.STORE, { data: { index: StorePlace.CARD_BOXES } });
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_199);
  }
}
