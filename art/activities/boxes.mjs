// The blind boxes in parts, all in the same square, so that a view lays them over each other and moves them.
import { at, down, glow, many, puffed, svg } from '../kit/draw.mjs';
import { secretParts } from '../kit/things.mjs';

const SIDE = 200;
const colours = [
  ['#9be3f7', '#48b4e4', '#2579b8'],
  ['#ffd0b8', '#ff8d74', '#c9463f'],
  ['#dcc2ff', '#a06be0', '#632897'],
  ['#d3f09b', '#7cc84a', '#3b8d1d'],
  ['#ffe3a0', '#ffb03b', '#c76c10'],
  ['#ffd0e8', '#f381bd', '#b03d83'],
];
const part = (drawing) => svg(SIDE, SIDE, at(puffed(drawing), SIDE / 2, SIDE / 2 + 2, 180));
/** it lies on the box */
const closed = (lid) => `<g transform='translate(0 18)'>${lid}</g>`;

const [{ inside, eyes }] = colours.map((tones) => secretParts(...tones));
export const boxes = {
  'blindbox/inside': part(inside),
  'blindbox/eyes': part(eyes),
  ...Object.fromEntries(
    colours.flatMap((tones, i) => {
      const { front, lid } = secretParts(...tones);
      return [
        [`blindbox/front_${i}`, part(front)],
        [`blindbox/lid_${i}`, part(closed(lid))],
      ];
    }),
  ),
  // shown at twice its size
  'blindbox/wall': svg(
    357,
    325,
    `<rect width='357' height='325' fill='${down('#62adff', '#a9d0ff', '#d9eaff')}'/>${many(7, (i) => `<rect x='${i * 51}' width='25.500' height='325' fill='#fff' opacity='.16'/>`)}<circle cx='178' cy='150' r='190' fill='${glow('#ffffff')}' opacity='.6'/>`,
  ),
  'blindbox/shelf': svg(
    760,
    56,
    `<rect x='8' y='30' width='744' height='18' rx='9' fill='#1d4f8a' opacity='.28'/><rect x='0' y='4' width='760' height='30' rx='12' fill='${down('#ffffff', '#dcebff', '#a9cdf5')}'/><rect x='0' y='24' width='760' height='10' rx='5' fill='#7fb0ea'/>`,
  ),
};
