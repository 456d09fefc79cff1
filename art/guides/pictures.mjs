// What the guides explain, each in a picture: something on the left becomes what stands on the right.
import { coin } from '../kit/coin.mjs';
import { at, down, fill, lifted, puffed, radial, star, svg } from '../kit/draw.mjs';
import { emoji } from '../kit/emoji.mjs';
import * as part from '../kit/things.mjs';

const silk = part.pouch('#ffb3d1', '#e8588f', '#a62a63');
const rich = part.pouch('#d9b8ff', '#9a5be0', '#5c2b9c');
const arrow = puffed(
  fill(
    down('#ffd65c', '#f59a23'),
    'M208 122h36v-22q0-8 6-3l34 36q4 5 0 10l-34 36q-6 5-6-3v-22h-36q-6 0-6-6v-20q0-6 6-6z',
  ),
);
const becomes = (before, after) => svg(480, 280, lifted(before) + arrow + lifted(after));
const pair = (one, size = 104) => at(one, 76, 166, size) + at(one, 142, 114, size);
const soap = (inside) =>
  `<circle cx='50' cy='50' r='46' fill='${radial([
    [0.5, '#dff5ff', 0.25],
    [0.85, '#9fdcff', 0.6],
    [1, '#8c9cf5', 0.95],
  ])}'/>${inside}<path d='M20 42A32 32 0 0 1 42 19' fill='none' stroke='#fff' stroke-width='7' stroke-linecap='round'/>`;
const inBox = (name) => emoji(name, 50, 50, 100);

export const atlases = {
  guide: {
    'guide/silk_1': becomes(
      at(silk, 100, 140, 160) + emoji('locked', 146, 190, 72),
      at(silk, 384, 172, 130) +
        emoji('maple-leaf', 330, 82, 60) +
        emoji('gem-stone', 386, 66, 62) +
        emoji('mushroom', 440, 88, 58),
    ),
    'guide/silk_2': becomes(pair(silk), at(rich, 384, 142, 164) + star(384, 42, 26, '#ffc93c')),
    'guide/pig': becomes(
      pair(inBox('pig-face')),
      emoji('pig-face', 384, 130, 150) + at(coin, 322, 214, 62) + at(coin, 384, 228, 66) + at(coin, 446, 214, 62),
    ),
    'guide/bubble': becomes(
      at(soap(emoji('strawberry', 50, 54, 54)), 104, 140, 176),
      emoji('strawberry', 384, 140, 136),
    ),
    'guide/gallery': becomes(at(part.map, 104, 140, 160), emoji('framed-picture', 384, 140, 150)),
  },
};
