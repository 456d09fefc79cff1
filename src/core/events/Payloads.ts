import type { GridData } from '../../board/GridData.ts';
import type { ThingAttr } from '../../board/kinds/ThingAttr.ts';
import type { Thing } from '../../board/Thing.ts';
import type { Point } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';
import type { TaskItem } from '../../estate/data/TaskItem.ts';
import type { UserEstateUnitSkinInfo } from '../../estate/data/UserEstateUnitSkinInfo.ts';
import type { EstateUICtrl } from '../../estate/hud/EstateUICtrl.ts';
import type { EstateUnit } from '../../estate/units/EstateUnit.ts';
import type { CMD } from '../../net/schema/CMD.ts';
import type { THING_STATUS } from '../../net/schema/configEnums.ts';
import type { AdvertType, BOARD_ID, PropertyType, ShopShelfType } from '../../net/schema/enums.ts';
import type * as game from '../../net/schema/gen/gamesrv.ts';
import type { Replies } from '../../net/schema/messages.ts';
import type { OrderData } from '../../orders/OrderData.ts';
import type { AreaRankData } from '../../social/ranks/RankModule.ts';
import type { VIP_TYPE } from '../../store/cards/VipInfo.ts';
import type { AudioName, AudioType } from '../audio/AudioName.ts';
import type { E_curView } from '../E_curView.ts';
import type { EVT } from '../EVT.ts';

/** A message of the native layer, whose own fields stand beside the event's name. */
export interface NativeEvent {
  type: 'dispatch_event';
  event: string;
  [field: string]: unknown;
}

/** What an event carries; one that isn't listed carries nothing. */
export interface Payloads {
  [EVT.TABLE_READ]: { name: string; ary: readonly unknown[] };
  [EVT.CERTAIN_HOUR_SHARP]: number;
  [EVT.GAME_BACK_TO_FOREGROUND]: { passSec: number };
  [EVT.AUDIO_PLAY]: AudioName | [AudioName, AudioType];

  // the player
  [EVT.PROPERTY_UPDATED]: PropertyType;
  [EVT.PROPERTY_POWER_LOCAL_CHANGED]: number;
  [EVT.PROPERTY_DIAMOND_CHANGED]: number;
  [EVT.MAIL_LIST_UPDATE]: boolean;
  [EVT.NETWORK_STATUS_CHANGED]: true | undefined;

  // boards
  [EVT.MAIN_BOARD_READY]: BOARD_ID;
  [EVT.BOARD_CHANGE]: BOARD_ID;
  [EVT.FORCE_REFRESH_BOARD]: BOARD_ID;
  [EVT.BOARD_REFRESH_COMPLETE]: BOARD_ID;
  [EVT.REFRESH_BOARD_CACHE_THINGS]: BOARD_ID;
  [EVT.GIFT_UPDATE]: BOARD_ID;
  /** with the number of things in the queue */
  [EVT.GIFT_CHANGED]: [BOARD_ID, number];
  [EVT.ACT_BOARD_READY]: BOARD_ID;
  [EVT.GRID_FRESH_EMPTY]: [BOARD_ID, number];
  [EVT.ITEM_DESCRIPTION_REFRESH]: [BOARD_ID, number];
  [EVT.THING_CREATE]: [Thing, GridData | null];
  [EVT.THING_RECOVER]: Thing;
  [EVT.THING_PLACE]: [number, Thing];
  /** the third tells that gifts may be claimed along */
  [EVT.THING_PUT_ON_BOARD]: [number, Thing, boolean?];
  [EVT.THING_SELECTED]: [BOARD_ID, number?];
  [EVT.THING_TAKE_FROM_BAG]: number;
  [EVT.THING_STATUS_CHANGE]: [BOARD_ID, THING_STATUS, number];
  [EVT.THING_MERGE]: [BOARD_ID, number];
  [EVT.PROD_FILL]: [BOARD_ID, number];
  [EVT.THING_COLLECT]: [BOARD_ID, number, unknown];
  [EVT.SHOW_PROD_FILL_TIPS]: number;
  /** 1: a thing went into the bag, 2: the bag got a cell */
  [EVT.BAG_FX]: number;
  [EVT.THING_IN_BAG_AREA]: boolean;
  /** the mascot's animation, whether it goes on, and the same of the next one */
  [EVT.ORDER_DOG_SPIN]: [string, boolean] | [string, boolean, string, boolean];
  /** so many icons fly from a point of the world */
  [EVT.SCORE_THING_COLLECT]: [number, Point];
  /** a cell, or -1 for none; a clip plays once there */
  [EVT.THING_MERGE_FX_CIRCLE]: [BOARD_ID, number, string?];
  [EVT.ITEM_PARENT_NODE]: [Node, Point];
  [EVT.THING_CHANGE_LAYER]: [string, Node, Point];

  // views
  [EVT.TRANSITION_OUT_AND_IN]: E_curView | [E_curView, BOARD_ID];
  [EVT.TRANSITION_OPEN_MAP_NO_ANIMTION]: () => void;
  [EVT.TRANSITION_COMPLETE]: string;
  [EVT.ON_BEFORE_POPUP_OPEN]: string;
  [EVT.ON_WILL_OPEN_POPUP]: string;
  [EVT.ON_POPUP_OPENED]: string;
  [EVT.ON_POPUP_CLOSED]: string;
  [EVT.LIGHT_TIPS_SHOW]: readonly string[];
  [EVT.FIRST_LOGIN_GUIDE_REFRESH]: number;
  [EVT.GUIDE_MASK_CHANGE]: [boolean, boolean];

  // replies of the game server
  [EVT.CS_USERINFO]: game.GetUserInfoRsp;
  [EVT.CS_BAG_EXPAND]: game.ExtendBagRsp;
  [EVT.CS_GUIDE_COMPLETE]: game.UserGuidesCompletedRsp;
  [EVT.CS_GET_USER_TAG]: game.GetUserTagRsp;
  [EVT.CS_ACT_BOARD_SCORE_REWARD_RSP]: game.GetActBoardScoreRewardRsp;
  [EVT.CS_USE_GRID_THINGS_RSP]: game.UseGridThingsRsp;
  [EVT.CS_GET_ADVERT_DATA_RSP]: game.GetAdvertDataRsp;
  [EVT.ESTATE_UPDATE_SKIN_RSP]: game.UpdateUnitSkinRsp;
  [EVT.ESTATE_GET_CHAPTER_REWARD_RSP]: game.GetChapterRewardRsp;
  [EVT.ESTATE_SET_ESTATE_SKIN_RSP]: game.SetEstateSkinRsp;
  [EVT.STORE_BUY_DAILY_GOODS_RSP]: game.BuyDailyGoodsRsp;
  [EVT.STORE_BUY_LIMITED_SALE_RSP]: game.BuyLimitedSaleRsp;
  [EVT.STORE_BUY_MALL_VALUABLES_RSP]: game.BuyMallValuablesRsp;
  [EVT.BUY_GOODS_RSP]: game.ExchangeShopGoodsRsp;
  [EVT.PAY_RESULT_NOTIFY]: game.PayResultNotify;
  [EVT.GET_QUICK_PAY_INFO_RSP]: game.GetQuickPayInfoRsp;
  [EVT.GET_VIP_INFO_RSP]: game.GetUserVIPInfoRsp;
  [EVT.GET_VIP_REWARD_RSP]: game.GetVIPRewardRsp;
  /** the card that has run out, or nothing when the server told of both */
  [EVT.VIP_STATUS_CHANGED]: VIP_TYPE | undefined;
  [EVT.GET_FLOAT_GIFT_INFO_RSP]: game.GetFloatGiftInfoRsp;
  [EVT.CLAIM_FLOAT_GIFT_REWARD_RSP]: game.ClaimFloatGiftRewardRsp;
  [EVT.MAGIC_BOTTLE_GET_STATUS_ACK]: game.MagicBottleGetStatusRsp;
  [EVT.MAGIC_BOTTLE_REPORT_CLOSE_ACK]: game.MagicBottleReportCloseRsp;
  [EVT.MAGIC_BOTTLE_CLAIM_REWARD_ACK]: game.MagicBottleClaimRewardRsp;
  [EVT.MAGIC_BOTTLE_POINTS_NOTIFY]: game.MagicBottlePointsNotify;
  [EVT.ACT_MAKE_UP_PASS_PORT_BUY_LEVEL_ACK]: game.BuyActMakeupPassLevelRsp;
  [EVT.ACT_MAKE_UP_PASS_PORT_REWARD_GET]: game.ClaimActMakeupPassRewardRsp;
  [EVT.GET_USER_INVITE_STATUS_RSP]: game.GetUserInviteStatusV2Rsp;
  [EVT.GET_INVITE_REWARD_RSP]: game.GetInviteRewardV2Rsp;
  [EVT.CLAIM_REDEEM_CODE_RSP]: game.ClaimRedeemCodeRsp;
  [EVT.CS_GET_STAR_REWARD]: game.GetStarRewardRsp;
  [EVT.MAIL_GOT_REWARD]: game.GetMailRewardRsp;
  [EVT.COMPLETE_PASS_ORDER_RSP]: game.CompletePassOrderRsp;
  [EVT.CLAIM_PASS_REWARD_RSP]: game.ClaimPassRewardRsp;
  [EVT.BUY_PASS_LEVEL_RSP]: game.BuyPassLevelRsp;
  [EVT.CLAIM_ADVERT_AWARDS_RSP]: game.ClaimAdvertAwardsRsp;
  [EVT.BONUS_USER_GIFT_PACK_RSP]: Replies[CMD.CMD_GET_USER_GIFT_PACK_RSP];
  [EVT.GET_SEVEN_GIFT_RSP]: Replies[CMD.CMD_GET_SIGNIN_REWARD_V2_RSP];
  [EVT.ACT_BOARD_JOINED_ROOM]: string;
  [EVT.ACT_BOARD_GOODS_DATA_UPDATED]: ReadonlyMap<ShopShelfType, readonly game.GoodsInfo[]>;

  // features
  /** the id of the notice */
  [EVT.COMMON_NOTICE_SHOW]: string;
  /** with the places of its things on the screen */
  [EVT.ORDER_COMMIT]: [OrderData, readonly Point[]];
  [EVT.PASSPORT_ORDER_COMMIT]: [OrderData, readonly Point[]];
  [EVT.TASK_IN_ORDER_UPDATE]: boolean | undefined;
  [EVT.BOOK_THING_DES]: ThingAttr;
  [EVT.BOOK_SPECIAL_THING_DES]: ThingAttr;
  [EVT.ONCE_BONUS_SHOW]: boolean;
  [EVT.PASSPORT_BUTTON_SHOW]: boolean;
  [EVT.INVITE_SHOW]: boolean;
  /** the best players, and the player's own entry */
  [EVT.GLOBAL_RANK_DATA_UPDATED]: readonly [readonly game.RankInfo[], game.RankInfo | undefined];
  [EVT.AREA_RANK_DATA_UPDATED]: AreaRankData;
  [EVT.GAME_HUB_DATA_CHANGE]: game.GetGameClubDetailRsp;
  [EVT.CHANGE_UNIT_AWARD_BTN_STATE]: 1 | 2;
  /** the page of the store that goes */
  [EVT.LIMITED_GIFT_PACK_REFRESH]: Node;
  [EVT.STORE_SWITCH_CHANGE]: boolean;
  /** whether a video can be played */
  [EVT.AD_READY_STATE_CHANGE]: boolean;
  /** whose data or cool-down changed */
  [EVT.AD_CHANGE]: AdvertType;
  [EVT.GM_LOG]: string;
  [EVT.QUICK_PAY_EXCHANGE_RSP]: game.QuickPayExchangeRsp;
  [EVT.ENERGY_2_QUICK_PAY_EXCHANGE_RSP]: game.QuickPayExchangeRsp;
  [EVT.SHOP_SHELF_UPDATED]: readonly game.GoodsInfo[];
  [EVT.SHOW_PROPERTY_GOLD_UI]: boolean;
  /** the unit's id */
  [EVT.ESTATE_GOTO_UNIT]: string;
  [EVT.ESTATE_OPEN_DECORATE_SELECT_PANEL]: EstateUnit;
  /** the popup in which the player has confirmed a task */
  [EVT.ESTATE_TASK_PANEL_CONFIRM]: { readonly data: TaskItem | null };
  /** whose next level is bought; its price has been taken */
  [EVT.ESTATE_UPGRADE_CONFIRM]: [UserEstateUnitSkinInfo, null];
  /** the stars before and after a build */
  [EVT.ESTATE_STAR_GROW_COMPLETE]: { from: number; to: number };
  [EVT.ON_ESTATE_BUILD_COMPLETE]: { fromStar: number; toStar: number };
  [EVT.GUIDE_ON_ESTATE_UI_CTRL_ON_LOAD]: EstateUICtrl;
  [EVT.GUIDE_ON_ESTATE_UI_CTRL_ON_SHOW_BACK]: EstateUICtrl;
  /** the popup that the button opens */
  [EVT.ESTATE_UI_BUTTON_SHOW]: { id?: string; show?: boolean } | undefined;
  [EVT.GUIDE_TOUCH_FUNC]: number;
  [EVT.JIGSAW_FRAGMENT_CLICKED]: [index: number, x: number, Node];
  [EVT.JIGSAW_FRAGMENT_USE]: number;
  [EVT.JIGSAW_FRAGMENT_REQUEST]: number;
  [EVT.JIGSAW_FRAGMENT_SEND]: number;
  [EVT.JIGSAW_WILD_USE]: number;
  [EVT.ACT_TREASURE_MY_SCORE_CHANGED]: true;
  [EVT.ACT_TREASURE_MY_LOTTERY_CHANGED]: number;
  [EVT.ACT_TREASURE_MY_ORDER_COIN_CHANGED]: number;
  [EVT.ADD_NEW_BOARD_ORDERS]: [BOARD_ID, readonly OrderData[]];
  /** from a point of the world */
  [EVT.ACT_MAKE_UP_SCORE_COLLECT]: [Point, number];
  [EVT.BINGO_SUMMARY_CHANGED]: boolean | undefined;
  [EVT.BINGO_TICKET_CHANGED]: number;
  [EVT.BINGO_COMMON_REWARD_BY_RMB]: game.PayResultNotify;
  /** the suit */
  [EVT.ROLE_DRESS_SUIT_PREVIEW]: number;
  /** where the player comes from */
  [EVT.OPEN_ROLE_DRESS_VIEW]: string;
  /** the pet */
  [EVT.PET_SKIN_CHANGED]: number;

  // the native layer
  [EVT.JAVA_SDK_LOGIN_RESULT]: NativeEvent;
  [EVT.JAVA_SDK_PAY_RESULT]: NativeEvent;
  [EVT.JAVA_SDK_TOP_ON_AD_RESULT]: NativeEvent;
}

export type Payload<E extends EVT> = E extends keyof Payloads ? Payloads[E] : undefined;
