// The bingo card: the back and the face of its cells, the tray they lie in, and the plates for the prizes of its lines.
import { gold, shine } from '../kit/coin.mjs';
import { ball, bean, down, lifted, many, puffed, sliced, spark, star, svg } from '../kit/draw.mjs';

const SIDE = 116;
const tile = (drawing) => svg(SIDE, SIDE, lifted(drawing));

/** A star in the middle, and buttons in the corners. */
const back = ([paper, light, main, deep, ink]) =>
  tile(
    `${puffed(`${bean(5, 9, 106, 104, 20, ink)}${bean(5, 4, 106, 104, 20, down(light, main))}`)}
    ${bean(13, 12, 90, 88, 14, down(main, deep), "opacity='.85'")}
    ${many(4, (i) => `<circle cx='${i % 2 ? 92 : 24}' cy='${i < 2 ? 23 : 89}' r='4.500' fill='${paper}' opacity='.8'/>`)}
    ${puffed(`${star(58, 61, 29, ink)}${star(58, 57, 29, gold)}`)}${shine('M20 13H88', 3.5, 0.6)}`,
  );
const face = ([paper, light, main]) =>
  tile(
    `${bean(5, 7, 106, 104, 20, main)}${bean(5, 4, 106, 104, 20, '#ffffff')}${bean(10, 9, 96, 94, 16, ball('#ffffff', paper, light))}`,
  );
const tray = ([, light, main, deep, ink]) =>
  sliced(
    44,
    svg(
      120,
      120,
      `${bean(2, 6, 116, 112, 34, ink)}${bean(2, 2, 116, 112, 34, down(light, main))}${bean(10, 10, 100, 97, 27, down(ink, deep), "opacity='.8'")}`,
    ),
  );

/** A medal with petals around it. */
const plate = (light, main, dark) => {
  const petals = (dy) =>
    many(
      12,
      (i) =>
        `<circle cx='${58 + 42 * Math.sin((i * Math.PI) / 6)}' cy='${57 + dy + 42 * Math.cos((i * Math.PI) / 6)}' r='13'/>`,
    );
  return tile(
    `<g fill='${dark}'>${petals(4)}</g><g fill='${down(light, main)}'>${petals(0)}</g><circle cx='58' cy='57' r='43' fill='${down(light, main)}'/><circle cx='58' cy='58' r='37' fill='${ball('#ffffff', '#fff7e4', light)}'/>${spark(92, 20, 9)}`,
  );
};
/** Over a prize that is still locked. */
const veil = ([, , , , ink]) => svg(SIDE, SIDE, `<circle cx='58' cy='57' r='38' fill='${ink}' opacity='.2'/>`);

/** @param looks the tones of the common event and of the newcomers' */
export const bingo = (looks) => ({
  ...Object.fromEntries(
    looks.flatMap((tones, i) => [
      [`bingo/back_${i + 1}`, back(tones)],
      [`bingo/face_${i + 1}`, face(tones)],
      [`bingo/tray_${i + 1}`, tray(tones)],
      [`bingo/veil_${i + 1}`, veil(tones)],
    ]),
  ),
  'bingo/plate_1': plate('#c9efff', '#6cc0ee', '#2f7fc0'),
  'bingo/plate_2': plate('#e6ccff', '#b27bea', '#6c36b4'),
  'bingo/plate_3': plate('#fff0a8', '#ffc63f', '#c77a10'),
});
