/*
 * Maps events of the bus to the type of what they carry, so that the compiler can check senders
 * and listeners against each other. Payload looks an event up in the map and gives undefined for
 * one that isn't listed. All of this exists for the compiler alone: nothing here checks a value at
 * run time.
 */
import type { GridData } from '../board/GridData.ts';
import type { Thing } from '../board/Thing.ts';
import type { BOARD_ID, PropertyType } from '../net/schema/enums.ts';
import type * as game from '../net/schema/gen/gamesrv.ts';
import type { AudioName, AudioType } from './AudioName.ts';
import type { E_curView } from './E_curView.ts';
import type { EVT } from './EVT.ts';

/** A message of the native layer, whose own fields stand beside the event's name. */
export interface NativeEvent {
  type: 'dispatch_event';
  event: string;
  /**
   * Fields other than type and event are unknown, so a listener has to narrow each before using
   * it.
   */
  [field: string]: unknown;
}

/** What an event carries; one that isn't listed carries nothing. */
export interface Payloads {
  [EVT.TABLE_READ]: { name: string; ary: readonly unknown[] };
  [EVT.CERTAIN_HOUR_SHARP]: number;
  [EVT.GAME_BACK_TO_FOREGROUND]: { passSec: number };
  /**
   * Comes in two shapes, a name alone or a pair with the type; a listener has to tell them apart,
   * for instance with Array.isArray.
   */
  [EVT.AUDIO_PLAY]: AudioName | readonly [AudioName, AudioType];

  // the player
  [EVT.PROPERTY_UPDATED]: PropertyType;
  [EVT.PROPERTY_POWER_LOCAL_CHANGED]: number;
  [EVT.PROPERTY_DIAMOND_CHANGED]: number;
  [EVT.MAIL_LIST_UPDATE]: boolean;
  [EVT.NETWORK_STATUS_CHANGED]: true | undefined;

  // boards
  [EVT.BOARD_READY]: BOARD_ID;
  [EVT.MAIN_BOARD_READY]: BOARD_ID;
  [EVT.BOARD_REFRESH_COMPLETE]: BOARD_ID;
  [EVT.BOARD_CHANGE]: BOARD_ID;
  [EVT.FORCE_REFRESH_BOARD]: BOARD_ID;
  [EVT.REFRESH_BOARD_CACHE_THINGS]: BOARD_ID;
  [EVT.GIFT_UPDATE]: BOARD_ID;
  [EVT.GIFT_UPDATE_NO_TWEEN]: BOARD_ID;
  [EVT.GIFT_CHANGED]: BOARD_ID;
  [EVT.ACT_BOARD_READY]: BOARD_ID;
  [EVT.GRID_FRESH_EMPTY]: readonly [BOARD_ID, number];
  [EVT.ITEM_DESCRIPTION_REFRESH]: readonly [BOARD_ID, number];
  [EVT.THING_CREATE]: readonly [Thing, GridData | null];
  [EVT.THING_RECOVER]: Thing;
  [EVT.THING_PLACE]: readonly [number, Thing];
  [EVT.THING_PUT_ON_BOARD]: readonly [number, Thing];
  /**
   * The number may be missing. Compare it with undefined rather than testing its truth, since 0 is
   * a number too.
   */
  [EVT.THING_SELECTED]: readonly [BOARD_ID, number?];
  [EVT.THING_TAKE_FROM_BAG]: number;
  /**
   * The type doesn't tell the two numbers apart, so swapping them would still compile; sender and
   * listener must keep the same order.
   */
  [EVT.THING_STATUS_CHANGE]: readonly [BOARD_ID, number, number];
  [EVT.SHOW_PROD_FILL_TIPS]: number;
  [EVT.BAG_FX]: number;

  // views
  [EVT.TRANSITION_OUT_AND_IN]: E_curView | readonly [E_curView, BOARD_ID];
  /**
   * Carries a function, not data.
   */
  [EVT.TRANSITION_OPEN_MAP_NO_ANIMTION]: () => void;
  [EVT.TRANSITION_COMPLETE]: string;
  [EVT.ON_BEFORE_POPUP_OPEN]: string;
  [EVT.ON_WILL_OPEN_POPUP]: string;
  [EVT.ON_POPUP_OPENED]: string;
  [EVT.ON_POPUP_CLOSED]: string;
  [EVT.LIGHT_TIPS_SHOW]: readonly string[];
  [EVT.FIRST_LOGIN_GUIDE_REFRESH]: number;
  [EVT.GUIDE_MASK_CHANGE]: readonly [boolean, boolean];

  // replies of the game server
  [EVT.CS_USERINFO]: game.GetUserInfoRsp;
  [EVT.CS_BAG_EXPAND]: game.ExtendBagRsp;

  // the native layer
  [EVT.JAVA_SDK_LOGIN_RESULT]: NativeEvent;
  [EVT.JAVA_SDK_PAY_RESULT]: NativeEvent;
  [EVT.JAVA_SDK_TOP_ON_AD_RESULT]: NativeEvent;
}

/**
 * For a union of events this gives the union of their payloads, as the condition is applied to
 * each member.
 */
export type Payload<E extends EVT> = E extends keyof Payloads ? Payloads[E] : undefined;
