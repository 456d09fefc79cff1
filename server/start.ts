import { CMD } from '../src/net/schema/CMD.ts';
import { BOARD_ID } from '../src/net/schema/enums.ts';
import { boardOf } from './boards.ts';
import type { Rules } from './Call.ts';
import { configFiles } from './config.ts';
import { fillQueues, findCargo } from './queues.ts';
import { totals } from './wallet.ts';

/** What a client asks when it starts. */
export const startRules: Rules = {
  [CMD.CMD_KEEP_ALIVE_REQ]: ({ now }) => ({ ServerTimestamp: now }),

  [CMD.CMD_GET_USERINFO_REQ]({ account, random }) {
    account.nonce = 0; // a client counts its steps anew in each run
    account.stepsPaused = false;
    const main = boardOf(account, BOARD_ID.MAIN);
    // producers get their products with the board, or the client would ask for each
    for (const cell of [...main.cells, ...account.bag])
      for (const side of ['passive', 'active'] as const)
        if (findCargo(cell.Item!.Id, side)) fillQueues(cell, side, random);
    return {
      IsDayFirstLogin: account.isDayFirstLogin,
      UserInfo: {
        Uid: account.uid,
        PropertyItem: totals(account),
        EstateInfo: account.estate,
        grid: main.cells,
        Bag: account.bag,
        CtrlProdList: Object.fromEntries(
          Object.entries(account.scripted).map(([category, ProdList]) => [category, { ProdList }]),
        ),
        ConfigMD5: configFiles().id,
        StarRewardProgress: account.starStage,
        BuyExtendBagNum: account.bagExtensionsBought,
        InfPowerUnix: main.infinitePowerUntil,
        UserGuidesCompleted: account.guides,
      },
    };
  },

  [CMD.CMD_USER_GUIDES_COMPLETED_REQ]({ account }, { GuidesType }) {
    account.guides[GuidesType] = true;
    return { UserGuidesCompleted: account.guides };
  },

  // The least that keeps a feature shut which isn't built yet.
  [CMD.CMD_GET_USER_TAG_REQ]: () => ({ Tag: 30001 }),
  [CMD.CMD_GET_MAIL_LIST_REQ]: () => ({}),
  [CMD.CMD_GET_PROMOTION_STATUS_REQ]: () => ({}),
  [CMD.CMD_GET_USER_SHOP_COIN_STATUS_REQ]: () => ({}),
  [CMD.CMD_GET_AVATAR_FRAME_REQ]: () => ({}),
  [CMD.CMD_CHECK_SIGNIN_REWARD_INFO_REQ]: () => ({ EndTime: 0 }),
  [CMD.CMD_PRD_FREE_RESTORE_STATUS_REQ]: ({ account }) => ({
    LeftTimes: account.freeRestores,
    Config: { StarLimit: 200, DiamondLimit: 99 },
  }),
  [CMD.CMD_GET_PASS_INFO_REQ]: () => ({}),
};
