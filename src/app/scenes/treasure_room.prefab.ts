import { room } from './room.ts';

export default room('treasure_room', 0x86d3f5);
