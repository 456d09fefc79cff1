// Each jigsaw is one scene, cut into nine pieces that lock.
import sharp from 'sharp';
import { placed } from '../estate/compose.mjs';
import { at, clip, edges, lifted, spark, star, svg } from '../kit/draw.mjs';
import { emoji } from '../kit/emoji.mjs';
import { cached, draw, image, pixels } from '../kit/pixels.mjs';
import { puzzlePiece } from '../kit/things.mjs';
import { scenes } from './scenes.mjs';

const SIDE = 900;
/** for what stands half beyond the scene */
const MARGIN = 400;

const over = ({ data, width, height, left, top }) => ({
  input: data,
  raw: { width, height, channels: 4 },
  left: left + MARGIN,
  top: top + MARGIN,
});
async function drawn({ content, box: [left, top, width, height], x, y, scale, flip }) {
  const picture = await draw(svg(width, height, content, [left, top, width, height]), scale);
  const turned = flip ? await pixels(image(picture).flop()) : picture;
  return { ...turned, left: Math.round(x + (flip ? -left - width : left) * scale), top: Math.round(y + top * scale) };
}

/** @param shade a colour that lies over all, before the lights */
const scene = ({ back, parts, shade = '#ffffff', lights = '' }) =>
  cached(['scene', back, JSON.stringify(parts), shade, lights], async () => {
    const layers = await Promise.all(parts.map((part) => (Array.isArray(part) ? placed(part) : drawn(part))));
    const ground = { ...(await draw(svg(SIDE, SIDE, back))), left: 0, top: 0 };
    const side = SIDE + 2 * MARGIN;
    const whole = await pixels(
      sharp({ create: { width: side, height: side, channels: 4, background: '#fff' } }).composite(
        [ground, ...layers].map(over),
      ),
    );
    const cut = image(whole).extract({ left: MARGIN, top: MARGIN, width: SIDE, height: SIDE });
    const dusk = svg(SIDE, SIDE, `<rect width='${SIDE}' height='${SIDE}' fill='${shade}'/>`);
    return pixels(
      image(await pixels(cut)).composite([
        { input: Buffer.from(dusk), blend: 'multiply' },
        { input: Buffer.from(svg(SIDE, SIDE, lights)) },
      ]),
    );
  });

// ---- the pieces

/** of the game's units: a piece, and the room around it for its locks */
const [PIECE, LOCK] = [206, 48];
/** One side from 0, 0 to the right; 1 for a tab that stands out upwards, -1 for a nook, 0 for the picture's edge. */
const side = (lock) => {
  if (!lock) return [[PIECE, 0]];
  const [neck, head, out] = [PIECE * 0.4, PIECE * 0.34, -lock * LOCK * 0.86];
  return [
    [neck * 0.8, 0, neck * 1.04, out * 0.12, neck, out * 0.3],
    [head * 0.92, out * 0.62, neck, out, PIECE / 2, out],
    [PIECE - neck, out, PIECE - head * 0.92, out * 0.62, PIECE - neck, out * 0.3],
    [PIECE - neck * 1.04, out * 0.12, PIECE - neck * 0.8, 0, PIECE, 0],
  ];
};
/** Neighbours have the same line between them: what stands out of one goes into the other. */
function outline(column, row) {
  const across = (c, r) => ((c + r) % 2 ? 1 : -1);
  const locks = [
    row > 0 ? -across(column, row - 1) : 0,
    column < 2 ? across(column + 1, row) : 0,
    row < 2 ? across(column, row) : 0,
    column > 0 ? -across(column, row) : 0,
  ];
  // each side is the upper one, turned about the piece's middle
  const turns = [
    ([x, y]) => [x, y],
    ([x, y]) => [PIECE - y, x],
    ([x, y]) => [PIECE - x, PIECE - y],
    ([x, y]) => [y, PIECE - x],
  ];
  const path = locks.flatMap((lock, i) =>
    side(lock).map((step) => {
      const points = [];
      for (let at = 0; at < step.length; at += 2)
        points.push(
          turns[i]([step[at], step[at + 1]])
            .map((value) => (value + LOCK).toFixed(1))
            .join(' '),
        );
      return (points.length > 1 ? 'C' : 'L') + points.join(' ');
    }),
  );
  return `M${LOCK} ${LOCK}${path.join('')}Z`;
}
const bevel = edges(2.2, [1.6, 2], ['#ffffff', 0.75], ['#4a2430', 0.5]);

async function piece(whole, column, row) {
  const room = PIECE + 2 * LOCK;
  const [left, top] = [column, row].map((place) => LOCK - place * PIECE);
  const png = await image(await whole)
    .png()
    .toBuffer();
  const picture = `<image x='${left}' y='${top}' width='${3 * PIECE}' height='${3 * PIECE}' href='data:image/png;base64,${png.toString('base64')}'/>`;
  return draw(svg(room, room, `<g filter='${bevel}'><g clip-path='${clip(outline(column, row))}'>${picture}</g></g>`));
}
const nine = Array.from({ length: 9 }, (_, i) => [i % 3, Math.floor(i / 3)]);

const cut = scenes.map((one, i) => {
  const whole = scene(one);
  const pieces = nine.map(([column, row], at) => [`jigsaw/${i + 1}-${at + 1}`, piece(whole, column, row)]);
  return [`jigsaw${i + 1}`, Object.fromEntries(pieces)];
});

/** It stands for any piece. */
const joker = svg(
  160,
  160,
  `${at(puzzlePiece('#fff3a8', '#ffc94a', '#dd8a24'), 74, 84, 136, { turn: -8 })}
  ${lifted(star(74, 86, 32, '#fffdf0'))}${spark(134, 34, 16)}${spark(24, 134, 11)}`,
);
const marks = {
  'jigsaw/joker': joker,
  'jigsaw/box': svg(190, 190, lifted(emoji('wrapped-gift', 95, 92, 184))),
  'jigsaw/heart': svg(56, 56, lifted(emoji('red-heart', 28, 27, 50))),
};
export const atlases = { ...Object.fromEntries(cut), marks };
