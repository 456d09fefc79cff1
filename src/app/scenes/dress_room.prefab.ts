import { room } from './room.ts';

export default room('dress_room', { zh: '衣橱', en: 'Wardrobe' }, 'scene/board');
