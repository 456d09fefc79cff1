/*
 * Builds the estate_room prefab through room(), with a name in two languages.
 */
import { room } from './room.ts';

export default room('estate_room', { zh: '庄园', en: 'Estate' }, 'scene/login');
