/*
 * Lists the codes that players can trade for currencies and things, some of them limited by a date
 * or by a number of players.
 */
import { PropertyType } from '../../../src/net/schema/enums.ts';

interface RedeemCode {
  code: string;
  things?: { ID: number; Num: number }[];
  currencies?: { Type: PropertyType; Num: number }[];
  /** milliseconds since 1970 */
  ends?: number;
  /** how many players may still take it */
  left?: number;
}

/**
 * Date.UTC counts months from 0, so SPRING2025 ends as 1 June 2025 begins in UTC. FIRST100 has 0
 * left, which is not the same as leaving the field out.
 */
export const redeemCodes: readonly RedeemCode[] = [
  {
    code: 'GARDEN',
    currencies: [
      { Type: PropertyType.Gold, Num: 100 },
      { Type: PropertyType.Diamond, Num: 20 },
    ],
    things: [{ ID: 24, Num: 2 }],
  },
  { code: 'SUNSHINE', currencies: [{ Type: PropertyType.Power, Num: 50 }] },
  { code: 'SPRING2025', currencies: [{ Type: PropertyType.Gold, Num: 50 }], ends: Date.UTC(2025, 5, 1) },
  { code: 'FIRST100', currencies: [{ Type: PropertyType.Diamond, Num: 100 }], left: 0 },
];
