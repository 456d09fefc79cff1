import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { DRESS_SUIT_GET_WAY } from '../../net/schema/configEnums.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { toast } from '../../ui/tips/toast.ts';

const { MAKEUP, ACT_TREASURE, BINGO, MEMORIAL, GROWTH_FUND, NEWBIE_BINGO, DJ_GIFT_PACK } = DRESS_SUIT_GET_WAY;

const tell = (text: TextPair) => services.gm.lightTips?.show(textOf(text));
const isOff = () => toast(i18nKeys.ROLE_DRESS_ACT_OFFLINE);
const goToBoard = (board: BOARD_ID) => services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [E_curView.Merge, board]);

/** It may lie open below the wardrobe already. */
async function openBingo(): Promise<void> {
  const { moduleManager, popupManager } = services;
  if (!moduleManager.bingoModule.isOnline) return isOff();
  await popupManager?.closeById(PopupId.BINGO);
  popupManager?.open(PopupId.BINGO);
}

interface GetWay {
  tip: TextPair;
  /** leads to where the suit is won; the wardrobe itself has the gift pack */
  go?: () => unknown;
}
const eventBoard: TextPair = ['活动棋盘获得', 'Won on the event board'];
const ways: Readonly<Record<number, GetWay>> = {
  [MAKEUP]: {
    tip: eventBoard,
    go: () => (services.moduleManager.actMakeupBoardModule.isOnline ? goToBoard(BOARD_ID.MAKEUP) : isOff()),
  },
  [ACT_TREASURE]: {
    tip: ['珠珠寻宝获得', 'Won in the treasure hunt'],
    go() {
      const { actTreasureModule } = services.moduleManager;
      if (actTreasureModule.isOnline) actTreasureModule.enterActTreasureView();
      else tell(['活动未开启', 'The event is not open']);
    },
  },
  [BINGO]: { tip: ['星愿星座活动获得', 'Won in the bingo event'], go: openBingo },
  [MEMORIAL]: {
    tip: eventBoard,
    go: () => (services.moduleManager.actBoardModule.isOnline ? goToBoard(BOARD_ID.MEMORIAL) : isOff()),
  },
  [GROWTH_FUND]: {
    tip: ['成长基金获得', 'From the growth fund'],
    go: () =>
      services.moduleManager.growthFundModule.isAvailable
        ? services.popupManager?.open(PopupId.GROWTH_FUND_POP)
        : isOff(),
  },
  [NEWBIE_BINGO]: { tip: ['迎新盛典获得', "Won in the newcomers' bingo"], go: openBingo },
  [DJ_GIFT_PACK]: { tip: ['礼包获得', 'From a gift pack'] },
};

const wayOf = (suit: number): number =>
  services.moduleManager.roleDressModule.getDressSuitConfigByID(suit)?.GetWay ?? 0;

/** Where a suit is won, in the player's words; "" when nobody knows. */
export function tipOf(suit: number): string {
  const way = ways[wayOf(suit)];
  return way ? textOf(way.tip) : '';
}

/** Leads to where a suit is won. */
export function goFor(suit: number, openGiftPack: () => unknown): void {
  const way = ways[wayOf(suit)];
  if (way) (way.go ?? openGiftPack)();
  else tell(['敬请期待', 'Coming soon']);
}
