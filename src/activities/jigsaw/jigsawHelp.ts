import '../../engine/frames/jigsaw.gen.ts';
import { helpSteps } from '../shared/helpSteps.ts';

export const jigsawHelp = helpSteps(
  {
    picture: 'money/jigsaw',
    words: ['合成时会掉落拼图碎片，点一点就能收下', 'Merges drop pieces now and then. Tap them to keep them'],
  },
  {
    picture: 'jigsaw/joker',
    words: ['把碎片放进画里。金色碎片放在哪里都合适', 'Put your pieces into the picture. A golden one fits anywhere'],
  },
  {
    picture: 'jigsaw/box',
    words: ['九片都拼好，礼盒就是你的', 'With all nine in place, the gift box is yours'],
  },
);
