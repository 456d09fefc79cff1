import { CMD } from './CMD.ts';

/**
 * Requests that change a board beside its steps. Later steps rest on them, so one whose answer was lost goes again over
 * the next line, with the number that it had. By that the server knows it, and gives its first answer.
 */
export const BOARD_CHANGES: ReadonlySet<CMD> = new Set([
  CMD.CMD_SELL_ITEM_REQ,
  CMD.CMD_BUYBACK_REQ,
  CMD.CMD_USE_GRID_THINGS_REQ,
  CMD.CMD_UNLOCK_SILK_BAG_REQ,
  CMD.CMD_USE_CACHED_THING_TO_GRID_REQ,
  CMD.CMD_EXTEND_BAG_REQ,
]);

/**
 * Claims of what a player has earned, watched or paid for. They go again likewise, as often as it takes: nobody watches
 * or pays twice for one reward, and none comes without being shown. So does what the pet is to wear, since nothing
 * tells that it got lost.
 */
export const CLAIMS: ReadonlySet<CMD> = new Set([
  CMD.CMD_CLAIM_ADVERT_AWARDS_REQ,
  CMD.CMD_CLAIM_ADVERT_COLLECTION_REWARD_REQ,
  CMD.CMD_CLAIM_FLOAT_GIFT_REWARD_REQ,
  CMD.CMD_REFRESH_LIMITED_SALE_REQ,
  CMD.CMD_EXCHANGE_SHOP_GOODS_REQ,
  CMD.CMD_GET_SIGNIN_REWARD_V2_REQ,
  CMD.CMD_QUICK_PAY_EXCHANGE_REQ,
  CMD.CMD_GET_VIP_REWARD_REQ,
  CMD.CMD_GET_MAIL_REWARD_REQ,
  CMD.CMD_CLAIM_PASS_REWARD_REQ,
  CMD.CMD_CLAIM_ACT_MAKEUP_PASS_REWARD_REQ,
  CMD.CMD_CARD_CLAIM_REWARD_REQ,
  CMD.CMD_GALLERY_CLAIM_REWARD_REQ,
  CMD.CMD_PET_SELECT_REQ,
]);

/** Whether a request goes again when its answer was lost. The server then gives its first answer. */
export const goesAgain = (command: CMD) => BOARD_CHANGES.has(command) || CLAIMS.has(command);
