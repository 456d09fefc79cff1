import { WealPosType } from '../../src/net/schema/configEnums.ts';
import type { Rows } from './Rows.ts';

/** The entries of the estate that stand in the welfare centre instead. */
export const WealCenterDispPos: Rows<'WealCenterDispPos'> = [{ Name: 'vip_info', Pos: WealPosType.InnerPop, Index: 1 }];
