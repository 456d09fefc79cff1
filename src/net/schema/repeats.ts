import { CMD } from './CMD.ts';

// Which requests go again when the line was lost with their answers.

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
  CMD.CMD_GET_JIGSAW_INFO_REQ, // it deals what the next merges drop
]);

/**
 * Claims of what a player has earned, watched or paid for. They go again likewise, until only a new start helps: nobody
 * watches or pays twice for one reward, and none comes without being shown. So does what the player and his pet are
 * to wear, since nothing tells that it got lost.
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
  CMD.CMD_GROW_FUND_REWARD_REQ,
  CMD.CMD_MAGIC_BOTTLE_CLAIM_REWARD_REQ,
  CMD.CMD_GET_MAIL_REWARD_REQ,
  CMD.CMD_CLAIM_PASS_REWARD_REQ,
  CMD.CMD_CLAIM_ACT_MAKEUP_PASS_REWARD_REQ,
  CMD.CMD_CARD_CLAIM_REWARD_REQ,
  CMD.CMD_GALLERY_CLAIM_REWARD_REQ,
  CMD.CMD_GET_NEW_CHAPTER_REWARD_REQ,
  CMD.CMD_GET_SKIN_COLLECTION_REWARD_REQ,
  CMD.CMD_OPEN_BLIND_BOX_REQ,
  CMD.CMD_CLAIM_BLIND_BOX_STEP_AWARD_REQ,
  CMD.CMD_COMPLETE_JIGSAW_REQ,
  CMD.CMD_BINGO_GET_TASK_REWARD_REQ,
  CMD.CMD_GET_ACT_BOARD_SCORE_REWARD_REQ,
  CMD.CMD_GET_INVITE_REWARD_V2_REQ,
  CMD.CMD_PET_SELECT_REQ,
  CMD.CMD_SET_DRESS_SUIT_REQ,
  CMD.CMD_SET_AVATAR_FRAME_REQ,
]);

/**
 * Requests that only ask, and are asked once: at the start, or when something has changed. They go again as well, or a
 * feature would be without its data until the next start. A new answer does for them. So it does for offers that begin
 * when they are first asked for, and for what the player was introduced to. The answer is taken whenever it comes: by
 * the dispatcher, or by the feature itself if it asked with `ask()`.
 */
const questions = [
  CMD.CMD_GET_USER_TAG_REQ,
  CMD.CMD_GET_CACHED_THINGS_REQ,
  CMD.CMD_GET_THING_MANUAL_REQ,
  CMD.CMD_PRD_FREE_RESTORE_STATUS_REQ,
  CMD.CMD_GET_RECOVERY_POWER_REQ,
  CMD.CMD_CHECK_NEW_CHAPTER_REWARD_STATUS_REQ,
  CMD.CMD_CHECK_SKIN_COLLECTION_REWARD_STATUS_REQ,
  CMD.CMD_GET_USER_SHOP_COIN_STATUS_REQ,
  CMD.CMD_GET_BANNER_GIFT_REQ,
  CMD.CMD_GET_DAILY_GOODS_REQ,
  CMD.CMD_GET_LIMITED_SALE_REQ,
  CMD.CMD_GET_MALL_VALUABLES_REQ,
  CMD.CMD_GET_GOODS_INFO_REQ,
  CMD.CMD_GET_USER_GIFT_PACK_REQ,
  CMD.CMD_USER_GUIDES_COMPLETED_REQ,
  CMD.CMD_ACTIVATE_GIFT_PACK_REQ,
  CMD.CMD_CHAPTER_COMPLETED_REQ,
  CMD.CMD_PRODUCER_PACK_STATUS_REQ,
  CMD.CMD_GET_USER_VIP_INFO_REQ,
  CMD.CMD_GET_QUICK_PAY_INFO_REQ,
  CMD.CMD_GET_ADVERT_DATA_REQ,
  CMD.CMD_GET_ADVERT_COLLECTION_INFO_REQ,
  CMD.CMD_GET_FLOAT_GIFT_INFO_REQ,
  CMD.CMD_GET_PASS_INFO_REQ,
  CMD.CMD_CHECK_SIGNIN_REWARD_INFO_REQ,
  CMD.CMD_GET_USER_BLIND_BOX_INFO_REQ,
  CMD.CMD_MAGIC_BOTTLE_GET_STATUS_REQ,
  CMD.CMD_ACT_TREASURE_REWARD_CONFIG_REQ,
  CMD.CMD_PET_INFO_REQ,
  CMD.CMD_GET_MAIL_LIST_REQ,
  CMD.CMD_GET_USER_INVITE_STATUS_V2_REQ,
  CMD.CMD_GET_AVATAR_FRAME_REQ,
  CMD.CMD_GET_DRESS_SUIT_REQ,
  CMD.CMD_GET_GLOBAL_RANK_REQ,
  CMD.CMD_GET_PROMOTION_STATUS_REQ,
  CMD.CMD_GET_BOARD_ORDERS_REQ,
  CMD.CMD_GROW_FUND_INFO_REQ,
  CMD.CMD_CARD_GET_STATUS_REQ,
  CMD.CMD_GALLERY_GET_STATUS_REQ,
  CMD.CMD_KTV_ACTIVITY_INFO_REQ,
  CMD.CMD_BINGO_GET_STATUS_REQ,
  CMD.CMD_GET_ACT_BOARD_STATUS_REQ,
  CMD.CMD_GET_ACT_MAKEUP_STATUS_REQ,
  CMD.CMD_GET_ACT_TREASURE_STATUS_REQ,
] as const;
export type Question = (typeof questions)[number];
export const QUESTIONS: ReadonlySet<CMD> = new Set(questions);

/** Whether a request that goes again must happen once, so that the server gives its first answer. */
export const happensOnce = (command: CMD) => BOARD_CHANGES.has(command) || CLAIMS.has(command);
