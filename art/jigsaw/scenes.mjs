// What the jigsaws show: a day on the estate, from tea in the garden to the first snow. Each ninth has something to find.
// 900 by 900 units from the upper left; parts are written as those of the estate's places.

import { units as castle } from '../estate/castleUnits.mjs';
import { units as house } from '../estate/houseUnits.mjs';
import { units as lake } from '../estate/lakeUnits.mjs';
import { looks } from '../estate/places.mjs';
import { down, fading, fill, line, many, radial, spark } from '../kit/draw.mjs';
import { coats, drawMascotPart, mascotParts } from '../people/dog.mjs';
import { assemble, drawPart, people } from '../people/figures.mjs';
import { suits } from '../people/suits.mjs';

const places = new Map([...house, ...lake, ...castle].map((unit) => [unit.id, unit]));
const allOf = (unit) => {
  const all = looks(unit);
  return all.get('1_2') ?? all.get('1_1');
};
/** Parts where they are written. */
const set = (text) => allOf({ built: text, empty: '' });
/** A place of the estate with its foot at a point, perhaps with other colours or without what these words begin. */
const stand = (id, x, y, scale = 1, { words = {}, without = [] } = {}) =>
  allOf(places.get(id))
    .filter(([part]) => !without.some((beginning) => part.startsWith(beginning)))
    .map(([part, a, b, more]) => {
      const changed = part.split(' ').map((word, i) => (i ? (words[word] ?? word) : word));
      return [changed.join(' '), x + a * scale, y + b * scale, { ...more, scale }];
    });

// ---- who is there

const shade = radial(fading('#1f4d33', [0, 0.45], [0.6, 0.3], [1, 0]));
const figure = (content, half) => ({
  content: `<ellipse rx='${half}' ry='${half * 0.3}' fill='${shade}'/>${content}`,
  box: [-110, -240, 220, 260],
});
const person = (who, suit, view = 'front') =>
  figure(
    assemble(people[view], (name) => drawPart(who, view, name, suit)),
    40,
  );
const [AWAKE, GLAD, ASLEEP] = [
  ['tail', 'body', 'neck', 'head', 'eyes', 'mouth', 'hat'],
  ['tail', 'body', 'neck', 'head', 'smiling', 'laugh', 'hat'],
  ['lying', 'head', 'closed', 'mouth', 'hat'],
];
const dog = (parts = GLAD, coat = coats[1000]) => {
  const sleeps = parts === ASLEEP;
  const joints = mascotParts.map((part) => (sleeps && part.name === 'head' ? { ...part, at: [-26, 46] } : part));
  return figure(
    assemble(joints, (name) => (parts.includes(name) ? drawMascotPart(name, coat) : '')),
    66,
  );
};
/** Somebody at a point, as large as he is there. */
const put = (who, x, y, scale = 1, flip = false) => ({ ...who, x, y, scale, flip });

// ---- land and sky

const sky = (...colours) => `<rect width='900' height='900' fill='${down(...colours)}'/>`;
const sun = (x, y, r, colour = '#fff6cc') =>
  `<circle cx='${x}' cy='${y}' r='${r}' fill='${radial(fading(colour, [0, 1], [0.2, 0.8], [0.55, 0.25], [1, 0]))}'/>`;
const hill = (d, ...colours) => fill(down(...colours), `${d}V900H0Z`);
const path = (d, width, [edge, middle] = ['#dcb586', '#fbe8c4']) =>
  line(d, edge, width + 10) + line(d, middle, width) + line(d, '#fff6dc', width * 0.4, "opacity='.5'");
const stars = (count, height) =>
  many(count, (i) => {
    const [x, y] = [(i * 197) % 900, (i * i * 31 + i * 57) % height];
    return i % 5
      ? `<circle cx='${x}' cy='${y}' r='${1 + (i % 3) * 0.8}' fill='#fff' opacity='.85'/>`
      : spark(x, y, 8, '#fff3c0');
  });

/** From a hand at 0, 0 up to a kite. */
const string = ([x, y]) => ({
  content: line(`M0 0Q${x * 0.3} ${y * 0.75} ${x} ${y}`, '#fffdf4', 3),
  box: [x - 10, y - 10, 20 - x, 20 - y],
});
/** A long table with a cloth, as wide as said; its foot is 0, 0. */
const table = (width, [light, main] = ['#ff9d8f', '#f2685f']) => {
  const scallops = Math.round(width / 48);
  const each = width / scallops;
  const hem = many(
    scallops,
    (i) =>
      `<path d='M${i * each - width / 2} -70h${each}v34a${each / 2} 24 0 0 1 ${-each} 0z' fill='${i % 2 ? '#fffaf0' : main}'/>`,
  );
  return {
    content: `<ellipse rx='${width * 0.5}' ry='20' cy='2' fill='${shade}'/>
      <path d='M${-width / 2 + 24} -60V0M${width / 2 - 24} -60V0' stroke='#935830' stroke-width='16' stroke-linecap='round'/>
      ${hem}<rect x='${-width / 2 - 8}' y='-104' width='${width + 16}' height='42' rx='20' fill='#e5d3bd'/>
      <rect x='${-width / 2 - 8}' y='-110' width='${width + 16}' height='42' rx='20' fill='${down('#ffffff', '#fff3e2')}'/>
      <rect x='${-width / 2 + 10}' y='-104' width='${width - 20}' height='8' rx='4' fill='${light}' opacity='.55'/>`,
    box: [-width / 2 - 20, -130, width + 40, 160],
  };
};
const snowflakes = (count) =>
  many(count, (i) => {
    const [x, y] = [(i * 271 + 40) % 900, (i * i * 47 + i * 83) % 900];
    return `<circle cx='${x}' cy='${y}' r='${2.5 + (i % 4) * 1.3}' fill='#fff' opacity='${0.55 + (i % 3) * 0.15}'/>`;
  });
const glows = (list) =>
  list
    .map(([x, y, r, colour = '#ffd873', strength = 0.75]) => {
      const light = radial(fading(colour, [0, strength], [0.3, strength * 0.5], [1, 0]));
      return `<circle cx='${x}' cy='${y}' r='${r}' fill='${light}'/>`;
    })
    .join('');

export const scenes = [
  // tea for everybody
  {
    back: `${sky('#8fd8fa', '#d7f3ff', '#f4ffe9')}${sun(120, 90, 260)}
      ${hill('M0 330Q200 250 430 320T900 280', '#bfe6b0', '#a5d98f')}${hill('M0 400Q260 350 520 396T900 380', '#c9ee86', '#8fd06a', '#6dbb52')}
      ${path('M450 400Q470 520 430 640T450 920', 96)}`,
    parts: [
      ...set('150,120 cloud - 190; 640,70 cloud - 230'),
      ...stand('house', 440, 440, 0.62, { without: ['patch', 'court'] }),
      ...set(`60,410 tree leaf 170 220 red 4; 858,430 tree pink 190 240 - 3; 236,430 topiary leaf 50 100; 660,430 topiary leaf 50 100
        700,200 balloon coral 120 186; 700,159 granny - 44
        110,452 bush leaf 150 80 rose; 790,470 bush leaf 170 90 snow
        24,660 post white 14 210; 876,660 post white 14 210; 450,500 bunting coral 850 60`),
      put(person('girl', suits[11]), 130, 690, 1.05),
      put(person('boy'), 786, 690, 1.05, true),
      ...set(
        `262,640 emoji panda 108; 390,640 emoji frog 104; 522,640 emoji rabbit-face 108; 656,640 emoji tiger-face 104`,
      ),
      put(table(780), 450, 736),
      ...set(`100,640 emoji teapot 78; 186,640 emoji teacup-without-handle 46; 262,640 emoji shortcake 60
        332,642 emoji teacup-without-handle 46; 452,640 emoji birthday-cake 112; 562,642 emoji teacup-without-handle 46
        636,640 emoji croissant 58; 706,642 emoji teacup-without-handle 46; 786,640 emoji cupcake 66`),
      put(dog(), 320, 862, 1.16),
      ...set(`70,866 pot blue 84 sun; 168,884 bloom rose 90; 470,866 emoji hedgehog 64; 590,850 emoji chipmunk 70
        694,880 emoji wrapped-gift 80; 816,872 pot coral 92 snow; 534,812 emoji bone 40 /20; 852,730 emoji butterfly 44
        540,888 bloom sun 70; 760,892 bloom bell 80`),
    ],
  },
  // a windy day, and the post flies away
  {
    back: `${sky('#ffc9c0', '#ffe3c4', '#fff7df')}${sun(690, 250, 330, '#fffbe0')}
      ${[
        ['#ff8d84', 0],
        ['#ffc06a', 16],
        ['#fff08a', 32],
        ['#9fe08a', 48],
        ['#8fc9f7', 64],
        ['#c3a4ef', 80],
      ]
        .map(([colour, i]) =>
          line(`M${-60 + i} 470A${420 - i} ${400 - i} 0 0 1 ${780 - i} 470`, colour, 17, "opacity='.55'"),
        )
        .join('')}
      ${hill('M0 400Q180 320 420 390T900 330', '#cfe6b4', '#b4dc94')}${hill('M0 470Q300 400 560 460T900 430', '#d2ef8c', '#9bd46c', '#74bf55')}
      ${line('M-20 640Q180 590 330 640T620 660T930 600', '#e9d6ae', 106)}${line('M-20 644Q180 594 330 644T620 664T930 604', '#6cc4f0', 84)}
      ${line('M-20 634Q180 584 330 634T620 654T930 594', '#a9e4fb', 34, "opacity='.8'")}`,
    parts: [
      ...set('110,110 cloud - 200; 470,70 cloud - 170; 830,130 cloud - 190'),
      ...stand('windmill', 690, 520, 1.12),
      ...stand('mill', 180, 540, 0.74),
      ...set(`440,480 tree gold 130 170 - 5; 40,500 pine leaf 90 150; 872,520 bush leaf 120 66 sun
        330,130 emoji kite 116; 470,250 emoji love-letter 50 /14; 250,260 emoji love-letter 42 /-20; 560,150 emoji love-letter 36 /30
        120,330 emoji love-letter 54 /10; 395,330 emoji envelope 40 /-12
        420,668 emoji duck 60; 500,676 emoji duck 44; 562,682 emoji duck 34; 150,630 lily leaf 50; 832,640 sailing coral 66
        300,700 reeds leaf 80; 660,716 reeds leaf 70`),
      put(person('boy'), 236, 830, 1.25),
      put(dog(AWAKE), 84, 868, 0.98),
      put(person('girl', suits[6]), 566, 846, 1.25, true),
      put(string([-262, -700]), 590, 776),
      ...set(`344,790 emoji love-letter 60 /-16; 400,880 emoji closed-mailbox-with-raised-flag 100; 720,868 cloth coral 210
        678,826 emoji basket 66; 744,830 emoji watermelon 50; 790,842 emoji sandwich 46; 842,796 emoji goat 92
        470,890 bloom snow 80; 330,892 bloom sun 80; 640,892 bloom bell 70; 870,892 grass leaf 90`),
    ],
  },
  // lanterns on the lake
  {
    back: `${sky('#20275f', '#3d4a94', '#7e74bd', '#d79cc0')}${stars(70, 330)}${sun(650, 130, 190, '#fff3c0')}
      <path d='M680 70A66 66 0 1 0 716 176A54 54 0 0 1 680 70Z' fill='${down('#fffbe2', '#ffe08a')}'/>
      ${line('M90 150L210 96', '#fff', 4, "opacity='.7'")}${spark(214, 94, 16, '#fff6c8')}
      ${hill('M0 360Q160 280 360 350T900 300', '#50559c', '#454a8d')}${hill('M0 404Q260 360 500 396T900 370', '#4a6a9a', '#3c5d8c')}
      <path d='M0 430H900V900H0Z' fill='${down('#7f86cf', '#46609f', '#2c4684')}'/>
      ${many(34, (i) => line(`M${(i * 173) % 900} ${450 + ((i * 61) % 330)}q30 -8 60 0`, i % 4 ? '#a9b9f2' : '#ffe6a8', 4, "opacity='.45'"))}
      ${many(9, (i) => `<ellipse cx='${684 + (i % 2 ? 12 : -8)}' cy='${446 + i * 22}' rx='${54 - i * 3}' ry='5' fill='#fff0b8' opacity='.55'/>`)}
      ${hill('M0 700Q120 640 250 716T330 900', '#56934f', '#3c7446')}`,
    parts: [
      ...stand('light', 130, 480, 0.92, { without: ['emoji dove'] }),
      ...stand('boats', 800, 470, 0.6),
      ...set(`330,420 pine pine 70 120; 384,424 pine pine 56 96; 540,416 pine pine 60 104; 596,420 pine pine 48 84
        460,520 sailing coral 100; 700,560 boat orange 130; 724,546 emoji frog 56; 672,546 emoji rabbit-face 54; 700,566 boat orange 130
        330,600 emoji swan 74; 840,660 emoji duck 60; 560,640 lily leaf 60; 600,640 emoji frog 44`),
      ...[
        [410, 640, 50],
        [500, 700, 60],
        [250, 560, 40],
        [600, 596, 36],
        [800, 760, 66],
        [660, 720, 54],
        [380, 560, 34],
      ].flatMap(([x, y, size]) => set(`${x},${y} emoji red-paper-lantern ${size}`)),
      ...set(
        '470,900 deck wood 330 150; 330,880 post wood 20 110; 612,880 post wood 20 110; 612,786 emoji red-paper-lantern 56',
      ),
      put(person('girl', suits[0], 'back'), 424, 850, 1.2),
      put(dog(AWAKE), 540, 856, 0.92),
      ...set(`90,800 tent coral 190 150; 196,846 emoji fire 70; 196,856 log bark 90; 268,850 emoji bear 76; 60,880 emoji hedgehog 60
        760,890 reeds pine 100; 860,896 reeds pine 120; 290,894 bloom bell 70`),
    ],
    shade: '#c3c4ee',
    lights: glows([
      [130, 200, 170, '#fff0a8', 0.8],
      [410, 618, 70],
      [500, 674, 80],
      [250, 542, 56],
      [600, 580, 52],
      [800, 728, 90],
      [660, 696, 76],
      [380, 544, 48],
      [612, 760, 90],
      [196, 816, 150, '#ffb45a', 0.8],
      [690, 540, 90, '#ffe08a', 0.4],
      ...[
        [90, 600],
        [300, 760],
        [720, 830],
        [560, 470],
        [850, 560],
        [30, 700],
      ].map(([x, y]) => [x, y, 16, '#e9ff9a', 1]),
    ]),
  },
  // the first snow
  {
    back: `${sky('#a7c4ee', '#d6def8', '#ffe9ee')}${sun(760, 120, 240, '#fff4dc')}
      ${hill('M0 380Q200 270 420 350T900 300', '#dfe8fb', '#cbd9f3')}${hill('M0 470Q280 400 560 460T900 430', '#ffffff', '#eaf1ff', '#d8e4fa')}
      <ellipse cx='610' cy='690' rx='250' ry='86' fill='#c3d3ef'/><ellipse cx='610' cy='682' rx='246' ry='80' fill='${down('#d9f2ff', '#a8d8f5')}'/>
      ${line('M440 680Q560 640 640 690T790 670', '#fff', 5, "opacity='.9'")}${line('M480 710Q600 740 720 700', '#fff', 4, "opacity='.8'")}`,
    parts: [
      ...stand('castle', 440, 500, 0.5, {
        words: { violet: 'sky', coral: 'white', leaf: 'white', rose: 'red' },
        without: ['patch', 'court'],
      }),
      ...set(`60,500 pine white 130 220; 156,520 pine mint 90 150; 800,500 pine white 140 240; 890,540 pine mint 110 180; 712,510 pine white 80 130
        30,560 bush white 120 66; 256,540 bush white 120 60`),
      put(person('girl', suits[5]), 566, 704, 1.02),
      ...set(`700,690 emoji penguin 84; 470,700 emoji rabbit 66`),
      ...set(`160,790 emoji snowman 230; 300,760 emoji sled 130`),
      put(dog(GLAD, coats[1001]), 420, 876, 1.14),
      ...set(`810,830 emoji dragon 190; 716,880 emoji teacup-without-handle 60; 60,880 pine mint 110 170; 60,720 emoji star 46
        560,880 emoji wrapped-gift 84; 632,890 emoji wrapped-gift 56; 262,880 emoji hedgehog 66`),
    ],
    lights: snowflakes(90),
  },
];
