/*
 * Builds the dress_room prefab by handing its settings to room().
 */
import { room } from './room.ts';

export default room('dress_room', 0xe6d2fb);
