import { room } from './room.ts';

export default room('map_room', { zh: '地图', en: 'Map' }, 'scene/login');
