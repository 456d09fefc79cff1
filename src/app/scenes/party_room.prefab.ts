import { room } from './room.ts';

export default room('party_room', { zh: '舞会', en: 'Dance Party' }, 'scene/board');
