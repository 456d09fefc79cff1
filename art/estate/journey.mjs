// The map: all stages as one land with a way from chapter to chapter, from the lower end up to the castle on the hill.
import { cached, image, pixels } from '../kit/pixels.mjs';
import { placed, sources } from './compose.mjs';
import { ground, layers, plants } from './land.mjs';

const size = [1200, 3500];
/** [stage, chapter, x, y], each with the way to the next */
const stops = [
  [[1, 1, 440, 3130], '560,3010 790,2930'],
  [[1, 2, 800, 2740], '640,2640 420,2560'],
  [[1, 3, 420, 2370], '600,2270 640,2120 700,2000'],
  [[2, 1, 780, 1810], '640,1700 430,1640'],
  [[2, 2, 420, 1440], '560,1330 620,1200 640,1090'],
  [[3, 1, 610, 830], ''],
];
/** of each stage, where its name stands */
const signs = [
  [800, 3200],
  [410, 1890],
  [815, 1128],
];
const edges = [(x) => 1170 + 20 * Math.sin(x / 240 + 1), (x) => 2070 + 22 * Math.sin(x / 210 + 2)];
const drop = 56;
const way = ['600,3560 560,3380 440,3230', ...stops.flatMap(([[, , x, y], next]) => [`${x},${y + 6}`, next])];

const land = {
  size,
  edges,
  drop,
  ways: [
    [74, way.join(' ').trim()],
    [46, '420,1440 700,1420 960,1380 1260,1400'],
    [46, '800,2740 1000,2700 1260,2730'],
    [46, '420,2370 220,2400 -40,2350'],
  ],
  brooks: [[70, '1260,2500 1080,2470 900,2500 760,2470 560,2490 380,2520 160,2480 -60,2520']],
  lakes: [[900, 1620, 230, 74]],
  squares: stops.map(([[, , x, y]]) => [x, y, 150, 52]),
  // nothing grows where chapters and signs stand
  units: [
    ...stops.map(([[, , x, y]]) => ({ at: [x, y + 110], size: [330, 400] })),
    ...signs.map(([x, y]) => ({ at: [x, y + 80], size: [380, 200] })),
  ],
  horizon: (x) => 600 - 46 * Math.sin((x / 1200) * Math.PI),
  air: ['#74c4f2', '#bfe9fb', '#fdf3e0'],
  hills: [
    [
      '0,430 90,320 190,300 280,360 380,330 470,210 560,120 620,96 700,150 790,260 880,340 980,300 1080,230 1200,330',
      '#bcdff0',
      '#d2eeea',
    ],
    ['0,520 140,450 300,470 450,400 600,360 760,410 900,480 1050,450 1200,500', '#a5dcc0', '#bfe8a8'],
    ['0,590 200,540 400,560 600,500 800,555 1000,540 1200,580', '#9ad884', '#b4e27c'],
  ],
  lawn: [
    ['#bfe884', '#93d062'],
    ['#b2e176', '#86c859'],
    ['#a7da6c', '#74bb51'],
  ],
  seed: 31,
  woods: [
    'tree leaf 130 170 - 3',
    'tree leaf 150 190 - 6',
    'pine pine 110 166',
    'poplar leaf 64 180',
    'tree pink 140 176 - 5',
    'tree gold 130 166 - 5',
  ],
  flowers: ['snow', 'coral', 'sun', 'bell'],
};

const scenery = [
  ...plants(land),
  ['crossing wood 110 120', 402, 2560],
  ...edges.flatMap((edge, i) => {
    const [x, y] = [[640, 690][i], edge([640, 690][i]) + drop + 12];
    return [
      ['steps stone 130 5', x, y],
      ['bush leaf 96 62 rose', x - 110, y + 6],
      ['bush leaf 96 62 rose', x + 110, y + 6],
    ];
  }),
].sort((a, b) => a[2] - b[2]);

/** pixels a unit */
const DETAIL = 0.62;
export const journeyPicture = () =>
  cached(['journey', String(DETAIL), ...layers(land).flat().map(String), ...sources(scenery)], async () => {
    const parts = await Promise.all(scenery.map(placed));
    const inside = ({ left, top, width, height }) =>
      left + width > 0 && top + height > 0 && left < size[0] && top < size[1];
    const whole = image(await ground(land)).composite(
      parts
        .filter(inside)
        .map(({ data, width, height, left, top }) => ({ input: data, raw: { width, height, channels: 4 }, left, top })),
    );
    return pixels(image(await pixels(whole)).resize(Math.round(size[0] * DETAIL)));
  });

/** for the game */
export const journey = {
  width: size[0],
  height: size[1],
  signs,
  stops: stops.map(([[stage, chapter, x, y], next]) => ({
    stage,
    chapter,
    at: [x, y],
    next: next
      .split(' ')
      .filter(Boolean)
      .map((point) => point.split(',').map(Number)),
  })),
};
