import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Rules } from '../Call.ts';
import { Refusal } from '../Refusal.ts';
import { countStars } from '../social/regions.ts';
import { change, totals } from '../wallet/wallet.ts';
import { levelOf, levelRow, wear } from './units.ts';

export const skinRules: Rules = {
  [CMD.CMD_UPDATE_ESTATE_SKIN_REQ](call, { UnitId, SkinId }) {
    const { account } = call;
    const row = levelRow(UnitId, SkinId, 1);
    if (!levelOf(account, UnitId, 1)) throw new Refusal(errcode.ERR_ESTATE_UNIT_NOT_UNLOCK);
    // a skin without a price is built, not bought
    if (row?.PriceNum === undefined) throw new Refusal(errcode.ERR_ESTATE_SKIN_NOT_UNLOCK);
    // a client that missed the reply asks again, and learns of the same stars
    if (!levelOf(account, UnitId, SkinId)) {
      change(account, row.PriceType!, -row.PriceNum);
      change(account, PropertyType.Star, row.RewardStar!);
      countStars(call, row.RewardStar!);
      wear(account, UnitId, SkinId, 1);
    }
    return {
      Success: true,
      UpdateSkinId: SkinId,
      UpdateSkinLvl: 1,
      Reward: [{ Type: PropertyType.Star, Num: row.RewardStar! }],
      CurProperty: totals(account),
    };
  },

  [CMD.CMD_SET_ESTATE_SKIN_REQ]({ account }, { UnitId, SkinId }) {
    const level = levelOf(account, UnitId, SkinId);
    if (!level) throw new Refusal(errcode.ERR_ESTATE_SKIN_NOT_UNLOCK);
    wear(account, UnitId, SkinId, level);
    return { SkinId };
  },
};
