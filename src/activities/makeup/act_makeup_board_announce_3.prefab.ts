/*
 * Exports the announcement that makeupAnnounce builds for number 3.
 */
import { prefab } from '../../engine/prefab.ts';
import { makeupAnnounce } from './makeupAnnounce.ts';

export default prefab(() => makeupAnnounce(3));
