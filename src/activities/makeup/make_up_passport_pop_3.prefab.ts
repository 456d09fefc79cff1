import { prefab } from '../../engine/prefab.ts';
import { makeupPass } from './makeupPass.ts';

export default prefab(() => makeupPass(3));
