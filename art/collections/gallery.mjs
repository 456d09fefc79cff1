// The gallery's walls: things hang there in frames, under a sheet until the first of a group is found.
import { gold } from '../kit/coin.mjs';
import { across, bean, down, fill, lifted, line, puffed, spark, svg } from '../kit/draw.mjs';

const [WIDTH, HEIGHT] = [212, 204];
const string = `${line('M58 34L106 10L154 34', '#8a5a30', 3)}<circle cx='106' cy='10' r='6' fill='${gold}'/>`;
/** moulding, lip and canvas, from the outside in */
const moulding = (outer, main, lip) =>
  puffed(
    `${bean(6, 30, 200, 168, 16, outer)}${bean(6, 26, 200, 168, 16, main)}${bean(20, 40, 172, 140, 8, outer)}${bean(23, 43, 166, 134, 6, lip)}`,
  );
const canvas = `${bean(28, 48, 156, 124, 4, down('#fffdf4', '#fdeecb'))}${fill('#fff', 'M28 48H112L72 172H28Z', "opacity='.45'")}`;

const sheet = puffed(
  fill(
    across('#ffffff', '#ece4f4', '#fffdf8', '#e6dcee', '#ffffff', '#e9e1f2'),
    'M4 28Q106 14 208 28V176Q196 196 182 180Q166 202 148 182Q130 200 108 182Q88 202 68 182Q50 200 34 180Q18 196 4 176Z',
  ),
);

export const gallery = {
  'gallery/frame': svg(
    WIDTH,
    HEIGHT,
    lifted(string + moulding('#8a4a20', across('#f2b877', '#c98142', '#e6a45f'), '#ffd98a')) + canvas,
  ),
  'gallery/frame_gold': svg(
    WIDTH,
    HEIGHT,
    lifted(string + moulding('#b06a10', across('#fff0b0', '#ffc23a', '#ffe48a'), '#fff6d0')) +
      canvas +
      spark(22, 44, 13) +
      spark(192, 176, 11) +
      spark(190, 40, 7),
  ),
  'gallery/sheet': svg(
    WIDTH,
    HEIGHT,
    lifted(sheet) +
      line('M48 38Q42 100 50 168M106 32Q112 104 104 170M160 38Q156 100 164 166', '#cdbfdc', 4, "opacity='.55'"),
  ),
};
