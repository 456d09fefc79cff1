import { room } from './room.ts';

export default room('treasure_room', { zh: '寻宝', en: 'Treasure Hunt' }, 'scene/board');
