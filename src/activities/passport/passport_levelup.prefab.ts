/*
 * Builds the popup for buying levels from the shared purchase layout, driven by
 * PassportLevelupPop.
 */
import { prefab } from '../../engine/prefab.ts';
import { levelPurchase } from '../shared/levelPurchase.ts';
import { PassportLevelupPop } from './PassportLevelupPop.ts';

export default prefab(() => levelPurchase('passport_levelup', PassportLevelupPop));
