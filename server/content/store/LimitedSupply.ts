/*
 * Gives each supply place of the mall its row; only the count differs, while hours and refresh
 * cost are shared.
 */
import type { Rows } from '../Rows.ts';
import { SUPPLY_HOURS, SUPPLY_REFRESH_COST, supplyPlaces } from './mall.ts';

export const LimitedSupply: Rows<'LimitedSupply'> = supplyPlaces.map(({ id, count }) => ({
  ID: id,
  Frequency: count,
  Time: SUPPLY_HOURS,
  RefreshCost: SUPPLY_REFRESH_COST,
}));
