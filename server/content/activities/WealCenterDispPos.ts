import { WealPosType } from '../../../src/net/schema/configEnums.ts';
import type { Rows } from '../Rows.ts';

/** The entries of the estate that stand in the welfare centre instead. */
export const WealCenterDispPos: Rows<'WealCenterDispPos'> = [
  'daily_bonus',
  'blind_box',
  'ad_active',
  'growth_fund_pop',
  'vip_info',
  'item_supply',
].map((Name, i) => ({ Name, Pos: WealPosType.InnerPop, Index: i + 1 }));
