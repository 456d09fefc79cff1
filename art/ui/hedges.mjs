// What covers a cell that is still closed: a piece of hedge, in kinds that grow side by side.
import { bean, down, many, move, radial, svg } from '../kit/draw.mjs';

const leaves = radial(
  [
    [0, '#bfe78c'],
    [0.65, '#8bcb62'],
    [1, '#6cb150'],
  ],
  [0.38, 0.3, 0.8],
);
const bush = ([x, y, r]) => `<circle cx='${x}' cy='${y}' r='${r}' fill='${leaves}'/>`;
const hedge = (bushes, flowers) =>
  svg(
    112,
    112,
    `${bean(4, 5, 104, 104, 22, '#3f8a3c', `opacity='.45'`)}${bean(4, 3, 104, 102, 22, '#5ba348')}
    ${bushes.map(bush).join('')}${flowers}`,
  );

const petals = (colour, r) =>
  many(5, (i) => `<circle cy='-8' r='${r}' fill='${colour}' transform='rotate(${i * 72})'/>`);
const daisy = `${petals('#fff', 7)}<circle r='5' fill='#ffc94a'/>`;
const rose = `${petals(down('#ffc1d2', '#f58fac'), 7.5)}<circle r='6' fill='#e8648a'/><circle cx='-1.5' cy='-1.5' r='2.5' fill='#ffd3df'/>`;
const berry = (x, y) =>
  `<circle cx='${x}' cy='${y}' r='6' fill='${radial(
    [
      [0, '#c9b0ff'],
      [1, '#8f57d6'],
    ],
    [0.35, 0.3, 0.8],
  )}'/>`;

export const hedges = {
  'ui/hedge_1': hedge(
    [
      [30, 74, 23],
      [82, 75, 23],
      [56, 78, 24],
      [28, 36, 24],
      [84, 36, 24],
      [56, 44, 30],
    ],
    move(daisy, 74, 66, 0.9),
  ),
  'ui/hedge_2': hedge(
    [
      [56, 80, 22],
      [29, 77, 21],
      [84, 72, 24],
      [56, 32, 24],
      [30, 46, 26],
      [80, 40, 26],
    ],
    berry(30, 36) + berry(41, 42) + berry(31, 49),
  ),
  'ui/hedge_3': hedge(
    [
      [82, 78, 21],
      [30, 70, 25],
      [84, 32, 22],
      [30, 32, 23],
      [60, 72, 26],
      [58, 40, 28],
    ],
    move(rose, 42, 76, 0.8) + move(daisy, 76, 34, 0.62),
  ),
};
