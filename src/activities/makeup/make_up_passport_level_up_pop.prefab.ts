import { prefab } from '../../engine/prefab.ts';
import { levelPurchase } from '../shared/levelPurchase.ts';
import { MakeUpPassportLevelupPop } from './MakeUpPassportLevelupPop.ts';

export default prefab(() => levelPurchase('make_up_passport_level_up_pop', MakeUpPassportLevelupPop));
