// The climb of the treasure hunt: the panda in parts, what he climbs past, and the land and the sky behind it.
import { coin, gold, shine } from '../kit/coin.mjs';
import {
  across,
  at,
  ball,
  bean,
  down,
  fill,
  glow,
  lifted,
  line,
  linear,
  many,
  puffed,
  rimmed,
  sliced,
  star,
  svg,
} from '../kit/draw.mjs';
import { emoji } from '../kit/emoji.mjs';
import { chestOf } from '../kit/things.mjs';

/** A leaf that is as slim as those of bamboo. */
const leaf = (x, y, size, turn, paint = down('#d4f08c', '#6cb848')) =>
  at(
    fill(paint, 'M50 100C30 72 30 30 50 0C70 30 70 72 50 100Z') + line('M50 92V24', '#fff', 3.5, "opacity='.35'"),
    x,
    y,
    size,
    { turn },
  );

// ---- the panda

const fur = ball('#f8f2ff', '#e9defa', '#c3a9e6');
const black = ball('#7568a8', '#54447f', '#392a5e');
const panda = {
  head: svg(140, 126, emoji('panda', 69, 56, 138)),
  body: svg(
    110,
    112,
    puffed(`
    <ellipse cx='55' cy='60' rx='48' ry='50' fill='${fur}'/>
    <path d='M9 46Q14 18 55 16T101 46Q78 40 55 40T9 46Z' fill='${black}'/>
    <path d='M22 22Q55 44 88 22L92 31Q55 56 18 31Z' fill='${down('#ff9d84', '#e8504f')}'/>
    <path d='M55 37L72 68Q55 76 40 67Z' fill='${down('#ff8d74', '#d8403f')}'/>
    ${[
      [48, 52],
      [58, 57],
      [51, 63],
    ]
      .map(([x, y]) => `<circle cx='${x}' cy='${y}' r='2.600' fill='#fff3d0'/>`)
      .join('')}`),
  ),
  arm: svg(44, 76, puffed(bean(5, 3, 34, 70, 17, black))),
  foot: svg(
    56,
    46,
    puffed(
      `<ellipse cx='28' cy='23' rx='25' ry='20' fill='${black}'/><ellipse cx='28' cy='27' rx='12' ry='9' fill='#b9a4cf'/>`,
    ),
  ),
  balloon: svg(
    130,
    230,
    `${line('M65 124Q54 158 66 186T64 226', '#fff6e6', 3.5)}${lifted(
      puffed(
        `${fill('#b8283c', 'M56 132L65 116L74 132Z')}<ellipse cx='65' cy='64' rx='52' ry='58' fill='${ball('#ffb3a4', '#f4595f', '#b8283c')}'/>${star(65, 68, 24, gold)}${shine('M28 46Q34 26 52 18', 8, 0.6)}`,
      ),
    )}`,
  ),
};

/** He tells of the treasures, in the hat of the wizard who hid them. */
const teller = svg(
  360,
  450,
  `${lifted(
    puffed(`
    <path d='M40 452Q32 330 96 286Q180 248 264 286Q328 330 320 452Z' fill='${fur}'/>
    <path d='M28 452Q24 334 90 288Q112 276 130 274Q84 352 96 452Z' fill='${black}'/>
    <path d='M332 452Q336 334 270 288Q248 276 230 274Q276 352 264 452Z' fill='${black}'/>
    <path d='M92 286Q180 330 268 286L280 314Q180 372 80 314Z' fill='${down('#ff9d84', '#e8504f')}'/>
    <path d='M180 326L226 410Q180 430 142 408Z' fill='${down('#ff8d74', '#d8403f')}'/>`),
  )}${emoji('panda', 180, 200, 272)}
  ${lifted(
    puffed(
      `<g transform='rotate(-9 180 110)'>${fill(across('#a678f0', '#7d4ad0', '#4d2596'), 'M86 108Q150 80 168 30Q182 10 204 28Q198 36 206 50Q226 88 274 108Q180 150 86 108Z')}<ellipse cx='180' cy='112' rx='128' ry='25' fill='${down('#9a68ea', '#5b2fae')}'/>${fill(gold, 'M99 98Q180 130 261 98L254 82Q180 110 107 82Z')}${star(182, 62, 15, gold)}${star(146, 78, 8, gold)}${star(214, 76, 9, gold)}</g>`,
    ),
  )}
  <g transform='rotate(14 300 330)'>${line('M300 420V306', '#7a4a26', 11)}${line('M297 414V316', '#c98c50', 3.5)}${lifted(puffed(star(300, 288, 32, gold)))}</g>
  ${lifted(puffed(`<ellipse cx='292' cy='396' rx='40' ry='34' fill='${black}'/>`))}`,
);

// ---- the bamboo and its ledges

const green = across('#a9dc62', '#dcf59a', '#8fd04f', '#4f9a35', '#3d8230');
/** It goes on above itself. */
const JOINTS = 3;
const JOINT = 409 / JOINTS;
const stem = (i) => {
  const y = i * JOINT;
  return `${bean(38, y + 1, 44, JOINT - 1, 7, green)}${bean(35, y - 5, 50, 10, 5, across('#c4ea7c', '#f0ffc0', '#a8dd62', '#5aa53c'))}${shine(`M48 ${y + 18}V${y + JOINT - 30}`, 5, 0.45)}`;
};
const twig = (x, y, side) =>
  `${line(`M${x} ${y}q${side * 14} -10 ${side * 24} -24`, '#5aa53c', 4)}${[
    [30, -30, 62],
    [36, -6, 100],
    [16, -44, 16],
  ]
    .map(([dx, dy, turn]) => leaf(x + side * dx, y + dy, 56, side * turn))
    .join('')}`;
const bamboo = svg(
  120,
  409,
  `${many(JOINTS, stem)}${bean(35, 404, 50, 10, 5, across('#c4ea7c', '#f0ffc0', '#a8dd62', '#5aa53c'))}${twig(80, JOINT + 4, 1)}${twig(40, 2 * JOINT + 4, -1)}`,
);

const pole = (x, y, width) =>
  `${bean(x, y, width, 34, 17, down('#f6e6a0', '#e0bd5c', '#b98a34'))}${many(4, (i) => bean(x + ((i + 0.7) * width) / 4.4, y, 7, 34, 3, '#a87a2c', "opacity='.55'"))}<ellipse cx='${x + 9}' cy='${y + 17}' rx='9' ry='15' fill='#fbeeb8'/><ellipse cx='${x + 9}' cy='${y + 17}' rx='5' ry='9' fill='#b98a34'/>`;
const rope = (x) =>
  many(4, (i) =>
    bean(x + i * 8, 12, 9, 64, 4, across('#fff3dc', '#e2b98a', '#b07f4e'), `transform='rotate(4 ${x} 40)'`),
  );
const ledge = svg(
  500,
  104,
  lifted(
    puffed(
      `${pole(24, 42, 452)}${pole(8, 12, 484)}${rope(74)}${rope(394)}${rope(234)}${leaf(40, 76, 54, 130)}${leaf(60, 80, 46, 175)}${leaf(460, 76, 54, -130)}`,
    ),
  ),
);
/** On it stands the number of a step. */
const tag = svg(
  104,
  104,
  lifted(
    puffed(
      `<circle cx='52' cy='54' r='44' fill='#8a4a1c'/><circle cx='52' cy='51' r='44' fill='${gold}'/><circle cx='52' cy='51' r='35' fill='${ball('#fff9e6', '#ffedc2', '#f2cd85')}'/>`,
    ),
  ),
);

// ---- the treasures: of wood, of jade and of a king

const chests = [
  ['#eda966', '#c87a3c', '#a85a26', '#5f2a10'],
  ['#b9f5dd', '#4fc3a0', '#238a76', '#0c4b45'],
  ['#f4b6ff', '#b55be6', '#7a2bb5', '#3c1266'],
].map(chestOf);
const SIDE = 200;
const standing = (drawing) => svg(SIDE, SIDE, lifted(at(drawing, SIDE / 2, SIDE / 2 + 4, 190)));
const boxes = Object.fromEntries(
  chests.flatMap(({ body, lid, raised }, i) => [
    [`treasure/box_${i + 1}`, standing(lid + body)],
    [
      `treasure/box_${i + 1}_open`,
      standing(
        `${raised}<ellipse cx='50' cy='42' rx='44' ry='22' fill='${glow('#ffe68a')}'/>${at(coin, 30, 41, 22)}${at(coin, 68, 40, 24)}${emoji('gem-stone', 49, 37, 24)}${body}`,
      ),
    ],
  ]),
);

/** In the middle of the stem, and what rises in it with the points. */
const tube = (drawing) => sliced(16, svg(36, 48, drawing));
const groove = tube(
  `${bean(2, 2, 32, 44, 16, '#2f7a2c', "opacity='.55'")}${bean(5, 6, 26, 37, 13, '#1d5a24', "opacity='.45'")}`,
);
const sap = tube(`${bean(3, 3, 30, 42, 15, across('#fff6c0', '#ffd752', '#f09a1e'))}${shine('M11 16V32', 5, 0.8)}`);
/** Larger and softer than those over the garden. */
const puffs = (circles) =>
  `<g fill='#b9d9f5' transform='translate(0 9)'>${circles}</g><g fill='${down('#ffffff', '#f3f9ff', '#d8eafb')}'>${circles}</g>`;
const cloud = (...circles) =>
  svg(
    420,
    200,
    puffs(
      circles.map(([x, y, r]) => `<circle cx='${x}' cy='${y}' r='${r}'/>`).join('') +
        bean(34, 118, 352, 56, 28, 'inherit').replace("fill='inherit'", ''),
    ),
  );

/** The marks of great and of rare prizes. */
const marks = {
  'treasure/best': svg(76, 76, rimmed(emoji('crown', 38, 38, 60))),
  'treasure/rare': svg(76, 76, rimmed(puffed(star(38, 40, 25, ball('#f0d8ff', '#b06cf0', '#7a35c0'))))),
};

export const treasure = {
  ...marks,
  ...Object.fromEntries(Object.entries(panda).map(([name, drawing]) => [`treasure/panda_${name}`, drawing])),
  'treasure/bamboo': bamboo,
  'treasure/ledge': ledge,
  'treasure/tag': tag,
  'treasure/groove': groove,
  'treasure/sap': sap,
  'treasure/cloud_1': cloud([110, 120, 52], [190, 84, 74], [282, 100, 60], [340, 134, 40], [62, 142, 32]),
  'treasure/cloud_2': cloud([90, 132, 42], [150, 104, 54], [240, 82, 66], [318, 116, 52]),
  ...boxes,
};

// ---- behind it

/** From the morning mist to the stars. The climb shows little more than its lower half. */
const sky = linear(
  [
    [0, '#2b1a5e'],
    [0.42, '#2b1a5e'],
    [0.5, '#4a36a0'],
    [0.58, '#6f66d6'],
    [0.68, '#6aa4ee'],
    [0.82, '#86d3f5'],
    [0.93, '#c4eef2'],
    [1, '#eefbd8'],
  ],
  [0, 0, 0, 1],
);

const [W, H] = [1000, 560];
const clump = (x, tall, size, shade) =>
  many(3, (i) => {
    const [stand, height, width] = [x + (i - 1) * 30 * size, tall * [0.8, 1, 0.68][i], 15 * size];
    const top = H - 120 - height;
    return `${bean(stand - width / 2, top, width, height + 60, 5, across(...shade))}${many(Math.round(height / 52), (k) => bean(stand - width / 2 - 2, top + 30 + k * 52, width + 4, 5, 2.5, shade[1]))}${[
      [0, 8, 0],
      [20, 22, 66],
      [-20, 30, -66],
      [24, 70, 80],
      [-24, 96, -80],
    ]
      .map(([dx, dy, turn]) => leaf(stand + dx * size, top + dy * size, 62 * size, turn, down(shade[0], shade[1])))
      .join('')}`;
  });
const far = ['#cfeeb8', '#a9d99a'];
const near = ['#b4e070', '#5ba648'];
const floor = svg(
  W,
  H,
  `<g opacity='.75'>${[40, 180, 330, 690, 830, 960].map((x, i) => clump(x, 190 + ((i * 53) % 90), 0.8, far)).join('')}</g>
  ${fill(down('#c9ee9c', '#93d06c'), `M0 ${H - 180}Q180 ${H - 250} 420 ${H - 190}T1000 ${H - 200}V${H}H0Z`)}
  ${[30, 125, 880, 975].map((x, i) => clump(x, 300 + ((i * 71) % 100), 1.25, near)).join('')}
  ${fill(down('#a8e070', '#6cc04e'), `M0 ${H - 120}Q260 ${H - 176} 500 ${H - 142}T1000 ${H - 116}V${H}H0Z`)}
  ${lifted(emoji('rock', 250, H - 128, 64) + emoji('tulip', 318, H - 124, 50) + emoji('mushroom', 706, H - 122, 52) + emoji('sunflower', 782, H - 132, 70) + emoji('herb', 190, H - 116, 48))}`,
);

export const treasureFiles = {
  'treasure/sky': svg(16, 1024, `<rect width='16' height='1024' fill='${sky}'/>`),
  'treasure/floor': floor,
  'treasure/panda_portrait': teller,
};
