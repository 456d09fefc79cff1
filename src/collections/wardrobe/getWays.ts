import { services } from '../../core/services.ts';
import { DRESS_SUIT_GET_WAY } from '../../net/schema/configEnums.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';

const { MAKEUP, ACT_TREASURE, BINGO, MEMORIAL, GROWTH_FUND, NEWBIE_BINGO, DJ_GIFT_PACK } = DRESS_SUIT_GET_WAY;

const tips: Readonly<Record<DRESS_SUIT_GET_WAY, TextPair>> = {
  [MAKEUP]: ['活动棋盘获得', 'Won on the event board'],
  [ACT_TREASURE]: ['珠珠寻宝获得', 'Won in the treasure hunt'],
  [BINGO]: ['星愿星座活动获得', 'Won in the bingo event'],
  [MEMORIAL]: ['活动棋盘获得', 'Won on the event board'],
  [GROWTH_FUND]: ['成长基金获得', 'From the growth fund'],
  [NEWBIE_BINGO]: ['迎新盛典获得', 'Won at the welcome gala'],
  [DJ_GIFT_PACK]: ['礼包获得', 'From a gift pack'],
};

/** Where a suit is won, in the player's words; "" when nobody knows. */
export function tipOf(suit: number): string {
  const way = services.moduleManager.roleDressModule.getDressSuitConfigByID(suit)?.GetWay as DRESS_SUIT_GET_WAY;
  const tip = tips[way] as TextPair | undefined;
  return tip ? textOf(tip) : '';
}
