/*
 * Keeps on the account which kinds of messages the player has agreed to. The one request adds a
 * kind to the list, and nothing here takes one out.
 */
import { CMD } from '../../src/net/schema/CMD.ts';
import { WXSubscribeType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';

/** Of which kinds the player wants messages from the mini-game's runtime. */
export const subscriptions: ServerFeature<{ subscriptions: WXSubscribeType[] }> = {
  newState: () => ({ subscriptions: [] }),
  rules: {
    [CMD.CMD_REPORT_WECHAT_SUBSCRIBE_REQ]({ account }, { Type }) {
      if (!WXSubscribeType[Type]) throw new Refusal(errcode.ERR_BAD_REQUEST);
      // The set keeps a kind that is reported twice from standing in the list twice.
      account.subscriptions = [...new Set([...account.subscriptions, Type])];
      return {};
    },
  },
};
