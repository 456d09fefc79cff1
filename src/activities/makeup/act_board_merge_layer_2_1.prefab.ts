/*
 * Exports the board that makeupBoard builds for number 1.
 */
import { prefab } from '../../engine/prefab.ts';
import { makeupBoard } from './makeupBoard.ts';

export default prefab(() => makeupBoard(1));
