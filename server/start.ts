import { CMD } from '../src/net/schema/CMD.ts';
import type { UserInfo } from '../src/net/schema/gen/gamesrv.ts';
import { joined } from '../src/net/schema/joined.ts';
import type { DeepPartial } from '../src/net/schema/messages.ts';
import type { Rules } from './Call.ts';
import { configFiles } from './config.ts';
import { features } from './features.ts';
import { totalPaid } from './purchases/payOrders.ts';

/** What a client asks when it starts. */
export const startRules: Rules = {
  [CMD.CMD_KEEP_ALIVE_REQ]: ({ now }) => ({ ServerTimestamp: now }),

  [CMD.CMD_GET_USERINFO_REQ]: (call) => ({
    IsDayFirstLogin: call.account.isDayFirstLogin,
    TotalPay: totalPaid(call.account),
    UserInfo: joined<DeepPartial<UserInfo>>(
      { Uid: call.account.uid, ConfigMD5: configFiles().id },
      ...features.map(({ userInfo }) => userInfo?.(call) ?? {}),
    ),
  }),

  // one kind of players, whose rows the tables mark with this tag
  [CMD.CMD_GET_USER_TAG_REQ]: () => ({ Tag: 30001, Tags: [30001] }),
};
