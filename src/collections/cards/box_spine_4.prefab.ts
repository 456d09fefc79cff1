/*
 * Offers box number 4 as a prefab, built by `boxSpine`.
 */
import { prefab } from '../../engine/prefab.ts';
import { boxSpine } from './boxSpine.ts';

export default prefab(() => boxSpine(4));
