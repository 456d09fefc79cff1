import { sharedSynchronize } from '../../core/async/sharedSynchronize.ts';
import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { within } from '../../engine/within.ts';
import { ask } from '../../net/ask.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { type CardRewardType, UserGuidesType } from '../../net/schema/enums.ts';
import type { CardGetStatusRsp, UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { Row } from '../../net/schema/tables.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import type { CardBoxReward } from '../../wallet/rewards/boxes.ts';
import { updateCardInfosData } from '../../wallet/taking.ts';
import type { CardData } from './CardData.ts';
import { CardGroupData, hasReached } from './CardGroupData.ts';

/** seconds for which whoever gives boxes waits for them to be shown */
const PATIENCE = 5;

/** The card collection. */
export class CardCollectionModule extends Module {
  readonly cards = new Map<number, CardData>();
  /** in the order in which they are listed */
  readonly cardGroups: CardGroupData[] = [];
  readonly cardConfigMap = new Map<number, Row<'Card'>>();
  /** what each card box may hold, by its id */
  readonly cardBoxInfo = new Map<number, Row<'CardWeightShow'>>();
  /** where the estate has to be */
  unlockStageID = 0;
  unlockChapterID = 0;
  private isLoaded = false;
  /** the opening was told, or the collection was open from the start */
  private isOpenTold = false;
  private opening: Promise<void> = Promise.resolve();

  override async init(): Promise<void> {
    services.eventMgr.on(EVT.OPEN_NEW_CHAPTER, this.loadSummary, this);
    if (!(await this.loadTables())) return;
    await this.loadSummary();
  }
  private async loadTables(): Promise<boolean> {
    const { tableManager } = services;
    const [cards, groups, boxes] = await Promise.all([
      tableManager.loadOwn('Card'),
      tableManager.loadOwn('CardGroup'),
      tableManager.loadOwn('CardWeightShow'),
    ]);
    if (!cards || !groups || !boxes) return false;
    this.build(cards.Ary, groups.Ary, boxes.Ary);
    return true;
  }
  build(cards: readonly Row<'Card'>[], groups: readonly Row<'CardGroup'>[], boxes: readonly Row<'CardWeightShow'>[]) {
    for (const card of cards) this.cardConfigMap.set(card.ID, card);
    this.cardGroups.push(...groups.map((row) => new CardGroupData(row, this.cardConfigMap)));
    for (const group of this.cardGroups) for (const card of group.cards) this.cards.set(card.attr.cardID, card);
    for (const box of boxes) this.cardBoxInfo.set(box.ID, box);
  }

  // ---- what the player has

  get isUnlock(): boolean {
    return this.isLoaded && hasReached(this.unlockStageID, this.unlockChapterID);
  }
  /** 1 when something waits to be claimed */
  get redDotNum(): number {
    return this.cardGroups.some(({ hasCardReward, redDotNum }) => hasCardReward || redDotNum) ? 1 : 0;
  }

  private loadSummary(): Promise<void> {
    return sharedSynchronize('card:summary', async () => {
      await ask(CMD.CMD_CARD_GET_STATUS_REQ, {}, (reply) => {
        if (this.cardGroups.length) this.take(reply);
      });
    });
  }
  private take({ Groups, Misc }: CardGetStatusRsp): void {
    const { eventMgr, moduleManager } = services;
    for (const { CardClaimed, Cards, GroupClaimed, GroupID } of Groups) {
      const group = this.cardGroups.find(({ attr }) => attr.ID === GroupID);
      if (!group) continue;
      group.claimedReward = GroupClaimed;
      for (const card of group.cards) {
        card.count = Cards[card.attr.cardID] ?? card.count;
        card.claimedReward = !!CardClaimed[card.attr.cardID];
      }
    }
    this.unlockStageID = Misc?.UnlockStageID ?? this.unlockStageID;
    this.unlockChapterID = Misc?.UnlockChapterID ?? this.unlockChapterID;

    const isFirst = !this.isLoaded;
    this.isLoaded = true;
    if (this.isUnlock && !this.isOpenTold) {
      this.isOpenTold = true;
      if (!isFirst) eventMgr.emit(EVT.CARD_COLLECTION_OPEN);
    }
    eventMgr.emit(EVT.CARD_COLLECTION_SUMMARY_LOADED);
    if (this.isUnlock) moduleManager.funUnlockModule?.doUnlockCheck(UserGuidesType.CardCollectionUnlock);
  }

  // ---- boxes and claims

  /**
   * Opens boxes one after another, after those that are still being opened. Ends when the last of these is done, and also
   * when a slow line keeps them away: a build may be what waits for them, and they for its end.
   */
  async playCardBox(boxDatas: readonly CardBoxReward[], totals?: readonly UniProp[] | null): Promise<void> {
    const open = () => this.openBoxes(boxDatas, totals);
    this.opening = this.opening.then(open, open);
    const isDone = this.opening.then(() => true);
    const areShown = () => services.popupManager?.isPopupExists(PopupId.CARD_BOX_OPEN_VIEW);
    while (!(await within(PATIENCE, isDone)) && areShown());
  }
  private async openBoxes(boxDatas: readonly CardBoxReward[], totals?: readonly UniProp[] | null): Promise<void> {
    const { popupManager } = services;
    const isShown = boxDatas.some(({ Cards }) => Cards.length);
    if (isShown) await popupManager?.openUntilClosed(PopupId.CARD_BOX_OPEN_VIEW, { data: { boxDatas } });
    if (totals) updateCardInfosData(totals);
  }

  /** Claims what a card or a whole group brings; tells whether it came. */
  async claim(Type: CardRewardType, Index: number, claimed: { claimedReward: boolean }): Promise<boolean> {
    const { effectLayer, eventMgr } = services;
    const reply = await sendForTap(CMD.CMD_CARD_CLAIM_REWARD_REQ, { Type, Index });
    if (!reply || isRefused(reply)) return false;
    effectLayer?.playCommonRewardCS(reply);
    claimed.claimedReward = true;
    eventMgr.emit(EVT.CARD_COLLECTION_REDDOT_CHANGED);
    return true;
  }
}
