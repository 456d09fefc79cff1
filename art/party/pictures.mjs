// The dance floor by day and by night, and the room in which one dresses for it.
import { gold, shine } from '../kit/coin.mjs';
import {
  across,
  at,
  ball,
  bean,
  blur,
  clip,
  down,
  fading,
  fill,
  glow,
  lifted,
  line,
  linear,
  many,
  puffed,
  radial,
  spark,
  star,
  svg,
} from '../kit/draw.mjs';
import { stamp } from '../kit/emoji.mjs';
import { mirrorBall } from '../kit/things.mjs';

/** The scenes cover a tall phone, and with what is beside that a tablet; their middle is the screen's. */
const [W, H] = [900, 1800];
const BESIDE = 112;
const scene = (content) => svg(W + 2 * BESIDE, H, content, [-BESIDE, 0, W + 2 * BESIDE, H]);
const dot = (x, y, r, colour, more = '') => `<circle cx='${x}' cy='${y}' r='${r}' fill='${colour}' ${more}/>`;
const area = (colour, y, height, more = '') =>
  `<rect x='${-BESIDE}' y='${y}' width='${W + 2 * BESIDE}' height='${height}' fill='${colour}' ${more}/>`;

// ---- the floor: tiles that meet in a point far behind the stage

const FLOOR = 760;
const VANISH = 300;
const COLUMNS = 10;
/** how far down each row begins */
const rows = Array.from({ length: 10 }, (_, i) => FLOOR + 44 * i + 9.4 * i * i);
const acrossAt = (column, y) => W / 2 + ((column - COLUMNS / 2) * 128 * (y - VANISH)) / (FLOOR - VANISH);
const tile = (column, row, inset = 0) => {
  const [top, bottom] = [rows[row] + inset * 0.6, (rows[row + 1] ?? H + 60) - inset * 0.6];
  const corner = (side, y) => `${(acrossAt(column + side, y) + (side ? -inset : inset)).toFixed(1)} ${y.toFixed(1)}`;
  return `M${corner(0, top)}L${corner(1, top)}L${corner(1, bottom)}L${corner(0, bottom)}Z`;
};
const tiles = (draw) => many(rows.length - 1, (row) => many(COLUMNS + 8, (i) => draw(i - 4, row)));
const floor = (light, dark, joint, glance) =>
  `${area(joint, FLOOR, H - FLOOR)}${tiles((column, row) => fill((column + row) % 2 ? light : dark, tile(column, row, 2.5)))}
  <ellipse cx='450' cy='1040' rx='470' ry='330' fill='${glow(glance)}' opacity='.55'/>`;

/** The steps of the three best, the highest in the middle. */
const step = (x, y, width, height, [light, main, deep], mark) =>
  puffed(
    `${fill(across(main, deep), `M${x - width / 2} ${y}V${y + height}A${width / 2} 30 0 0 0 ${x + width / 2} ${y + height}V${y}Z`)}
    <ellipse cx='${x}' cy='${y}' rx='${width / 2}' ry='30' fill='${ball('#ffffff', light, main)}'/>`,
  ) +
  `<ellipse cx='${x}' cy='${y}' rx='${width / 2 - 16}' ry='21' fill='none' stroke='#fff' stroke-width='4' opacity='.6'/>${mark ? star(x, y + height / 2 + 28, 24, gold) : dot(x, y + height / 2 + 28, 11, gold)}`;
const steps = (colours) =>
  lifted(step(190, 870, 226, 46, colours) + step(710, 870, 226, 46, colours) + step(450, 820, 250, 104, colours, true));

/** A string from one side to the other, and what hangs on it. */
const hung = (y, sag, count, draw, colour) =>
  line(`M-130 ${y}Q450 ${y + sag * 2} 1030 ${y}`, colour, 4) +
  many(count, (i) => {
    const u = (i + 0.5) / count;
    return draw(-130 + u * 1160, y + 4 * sag * u * (1 - u), i);
  });
const flags = ['#ffc94a', '#ff8d84', '#fff6e6', '#8fd3f4', '#c39bf5'];
const flag = (x, y, i) =>
  fill(
    flags[i % 5],
    `M${x - 24} ${y}H${x + 24}L${x} ${y + 46}Z`,
    `stroke='${flags[i % 5]}' stroke-width='5' stroke-linejoin='round'`,
  );
const lamp = (x, y, i) => {
  const colour = ['#ffe37a', '#ff9ad0', '#8fe3ff', '#b8ffa0'][i % 4];
  return `${dot(x, y + 16, 42, glow(colour), "opacity='.8'")}${dot(x, y + 16, 12, '#fffbe8')}${dot(x, y + 16, 12, colour, "opacity='.5'")}`;
};

const cloud = (x, y, s, opacity = 0.9) =>
  `<g transform='translate(${x} ${y}) scale(${s})' fill='#fff' opacity='${opacity}'><circle r='44'/><circle cx='52' cy='10' r='34'/><circle cx='-52' cy='12' r='30'/><rect x='-82' y='6' width='168' height='38' rx='19'/></g>`;
const hedge = (colours, y, blossoms) =>
  many(17, (i) => dot(i * 76 - 160, y - (i % 3) * 18, 66 + (i % 2) * 12, ball(...colours))) +
  many(20, (i) => dot(i * 61 - 110, y - 34 + ((i * 37) % 60), 7, blossoms[i % blossoms.length]));
const balloons = (x, y, colours, strings) =>
  colours
    .map(
      ([light, main, deep], i) =>
        line(`M${x + (i - 1) * 54} ${y + 50}Q${x + (i - 1) * 20} ${y + 130} ${x} ${y + 250}`, strings, 3) +
        puffed(
          `<ellipse cx='${x + (i - 1) * 54}' cy='${y - (i % 2) * 46}' rx='42' ry='52' fill='${ball(light, main, deep)}'/>`,
        ) +
        shine(`M${x + (i - 1) * 54 - 22} ${y - (i % 2) * 46 - 8}q2 -18 16 -26`, 7, 0.7),
    )
    .join('');
const bright = [
  ['#ffd0c8', '#ff8d84', '#d9525c'],
  ['#fff0b8', '#ffc94a', '#e0922a'],
  ['#d9f2ff', '#6fc4f0', '#3789c9'],
];
/** An arch over the stage. */
const arch = (colours, inside) =>
  lifted(
    puffed(fill(down(...colours), 'M96 800V440Q96 170 450 170T804 440V800H730V450Q730 246 450 246T170 450V800Z')),
  ) + inside;
const roses = (tints) =>
  many(27, (i) => {
    const turn = Math.PI * (1 - i / 26);
    const [x, y] = [450 + 318 * Math.cos(turn), 470 - 262 * Math.sin(turn)];
    return stamp(tints[i % tints.length], x, y, 58 + (i % 3) * 12, { turn: i * 40 });
  });

const day = scene(
  `${area(down('#6cc6f3', '#b9e8fb', '#fff4dc'), 0, 800)}${dot(450, 520, 420, glow('#fffbe0'), "opacity='.8'")}
  ${cloud(130, 120, 1)}${cloud(760, 70, 1.2)}${cloud(620, 330, 0.6, 0.7)}${cloud(300, 350, 0.55, 0.7)}
  ${hedge(['#c2ec8e', '#8fcf66', '#5aa552'], 690, ['#fff', '#ffd9e6', '#ffe9a0'])}
  ${floor('#fff3da', '#ffd9c2', '#f0b184', '#ffffff')}
  ${arch(['#fffaf0', '#ffe9c9', '#f3c58c'], roses(['hibiscus', 'blossom', 'white-flower', 'cherry-blossom']))}
  ${hung(250, 60, 13, flag, '#c98149')}
  ${lifted(stamp('radio', 450, 664, 150) + stamp('potted-plant', 300, 690, 110) + stamp('potted-plant', 600, 690, 110))}
  ${balloons(64, 470, bright, '#c98149')}${balloons(836, 470, [...bright].reverse(), '#c98149')}
  ${steps(['#fff6e6', '#ffc2a8', '#e8836f'])}`,
);

const dusk = (i) => ['#ff6fc1', '#8f7bff', '#4fd0ff'][i % 3];
const night = scene(
  `${area(down('#150d3d', '#2e1a72', '#7b3db0', '#e06ac0'), 0, 800)}
  ${many(70, (i) => dot(((i * 197) % 1120) - BESIDE, (i * 131) % 620, 1.5 + (i % 4), '#fff', `opacity='${0.4 + (i % 5) * 0.14}'`))}
  ${spark(110, 300, 18, '#fff6c8')}${spark(770, 210, 22)}${spark(690, 420, 13, '#ffd9f4')}${stamp('crescent-moon', 740, 90, 110)}
  ${many(12, (i) => bean(i * 104 - 176, 520 - ((i * 67) % 130), 86, 300, 8, down('#3d2383', '#56309c')) + many(6, (k) => bean(i * 104 - 158 + (k % 2) * 34, 560 + Math.floor(k / 2) * 44 - ((i * 67) % 60), 14, 20, 3, (i + k) % 3 ? '#ffe08a' : '#6f4bc0')))}
  ${hedge(['#6a4bc4', '#4a2f9c', '#2f1c70'], 720, ['#ff9ad0', '#8fe3ff', '#ffe37a'])}
  ${floor('#57349f', '#402381', '#23104f', '#ff8fe0')}
  ${arch(
    ['#ff8fd6', '#a45cf0', '#5a35c4'],
    many(3, (i) =>
      line('M133 800V446Q133 208 450 208T767 446V800', dusk(i), 14 - i * 5, `opacity='${0.5 + i * 0.25}'`),
    ),
  )}
  ${hung(150, 70, 12, lamp, '#8f6bd6')}${hung(40, 90, 10, lamp, '#8f6bd6')}
  ${steps(['#ffd9f6', '#d56be6', '#7a35c4'])}`,
);

/** Every other tile, as light that the game tints. */
const lit = (odd) =>
  svg(
    W / 2 + BESIDE,
    (H - FLOOR) / 2,
    tiles((column, row) =>
      (column + row) % 2 === odd && (column * 7 + row * 5) % 3 ? fill('#fff', tile(column, row, 6)) : '',
    ),
    [-BESIDE, FLOOR, W + 2 * BESIDE, H - FLOOR],
  );
const cone = svg(
  220,
  700,
  fill(
    linear(fading('#ffffff', [0, 0.75], [0.35, 0.4], [1, 0]), [0, 0, 0, 1]),
    'M96 0H124L214 700H6Z',
    `filter='${blur(4)}'`,
  ),
);

// ---- what stands on it at night

const cabinet = (x) => `${bean(x, 0, 150, 290, 18, '#1b0f40')}${bean(x, -5, 150, 288, 18, down('#6a4bc4', '#3a2280'))}`;
const speaker = svg(
  160,
  300,
  puffed(`<g transform='translate(5 8)'>${cabinet(0)}${bean(12, 8, 126, 264, 12, '#24124f')}</g>`),
);
const membrane = svg(
  120,
  120,
  `${dot(60, 60, 58, ball('#8f7bff', '#4a34a0', '#1d0f44'))}${dot(60, 60, 44, ball('#3d2a86', '#24145c', '#120833'))}${dot(60, 60, 18, ball('#ffd9f6', '#ff6fc1', '#b53a96'))}`,
);
const turntable = (x) =>
  `<ellipse cx='${x}' cy='56' rx='62' ry='24' fill='#120833'/><ellipse cx='${x}' cy='52' rx='62' ry='24' fill='${ball('#6a5a9c', '#2a1c5c', '#120833')}'/><ellipse cx='${x}' cy='52' rx='20' ry='8' fill='#ff6fc1'/>`;
/** The bars that jump on its front are the game's. */
const booth = svg(
  440,
  400,
  lifted(
    puffed(
      `${fill(down('#6a4bc4', '#3a2280', '#24124f'), 'M30 70H410L396 384Q395 394 385 394H55Q45 394 44 384Z')}${bean(10, 34, 420, 58, 26, down('#ffb0e6', '#c95be0', '#8a35c4'))}`,
    ) +
      turntable(112) +
      turntable(328) +
      many(5, (i) => bean(194 + i * 12, 42, 5, 28, 2.5, '#ffe37a')) +
      bean(66, 128, 308, 236, 20, '#180b3f'),
  ),
);

// ---- the gift that floats down

const bubble = svg(
  260,
  260,
  `${dot(
    130,
    130,
    124,
    radial([
      [0, '#ffffff', 0.05],
      [0.72, '#d9f2ff', 0.16],
      [0.92, '#ffd9f6', 0.5],
      [1, '#ffffff', 0.85],
    ]),
  )}
  ${line('M44 104Q58 54 104 38', '#fff', 13, "opacity='.85'")}${dot(40, 128, 7, '#fff', "opacity='.85'")}${line('M206 176Q190 204 162 216', '#fff', 8, "opacity='.5'")}`,
);

// ---- the invitation: an envelope in parts, with the card between them

const [WIDE, TALL] = [480, 320];
const paper = down('#ffd9f6', '#f2a9e6', '#d978d2');
const envelope = {
  back: svg(WIDE, TALL, lifted(bean(8, 8, WIDE - 16, TALL - 18, 22, '#a23fae'))),
  /** it turns around its upper edge */
  flap: svg(
    WIDE,
    210,
    puffed(
      `${fill(down('#ffe6fa', '#f6b8ea'), `M14 10H${WIDE - 14}Q${WIDE - 4} 14 ${WIDE - 22} 30L${WIDE / 2 + 22} 186Q${WIDE / 2} 204 ${WIDE / 2 - 22} 186L22 30Q4 14 14 10Z`)}`,
    ) +
      dot(WIDE / 2, 156, 42, '#b96a10') +
      dot(WIDE / 2, 152, 42, gold) +
      star(WIDE / 2, 152, 23, '#fff6d8'),
  ),
  front: svg(
    WIDE,
    TALL,
    puffed(
      `${fill(paper, `M8 22L${WIDE / 2 - 20} 176Q${WIDE / 2} 190 ${WIDE / 2 + 20} 176L${WIDE - 8} 22V${TALL - 32}Q${WIDE - 8} ${TALL - 10} ${WIDE - 30} ${TALL - 10}H30Q8 ${TALL - 10} 8 ${TALL - 32}Z`)}`,
    ) +
      line(
        `M26 ${TALL - 26}L${WIDE / 2 - 30} 190M${WIDE - 26} ${TALL - 26}L${WIDE / 2 + 30} 190`,
        '#fff',
        4,
        "opacity='.45'",
      ),
  ),
};

// ---- the dressing room

const rail = (x, clothes) =>
  `${bean(x, 560, 10, 520, 5, across('#f6cf7c', '#c98a2c'))}${bean(x + 210, 560, 10, 520, 5, across('#f6cf7c', '#c98a2c'))}${bean(x - 14, 552, 248, 13, 6.5, gold)}${clothes
    .map(
      ([name, size], i) =>
        line(`M${x + 36 + i * 52} 566v12`, '#a8743a', 4) + stamp(name, x + 36 + i * 52, 570 + size * 0.5, size),
    )
    .join('')}`;
const shelf = (x, y, things) =>
  things.map(([name, size], i) => stamp(name, x + 40 + i * 74, y - size * 0.43, size)).join('') +
  bean(x - 6, y, 236, 17, 7, '#8a4a1c') +
  bean(x - 6, y - 3, 236, 15, 7, down('#f3b673', '#c97a37'));
const curtain = (side) => {
  const x = (share) => (side < 0 ? share : W - share);
  const fold = (a, b, i) =>
    fill(
      i % 2 ? '#e56f9c' : '#f58db2',
      `M${x(a)} -10H${x(b)}C${x(b)} 420 ${x(b * 0.62)} 620 ${x(b * 0.36 - 12)} 760C${x(b * 0.5)} 900 ${x(b * 0.62)} 1040 ${x(b * 0.6)} 1190H${x(a * 0.6)}C${x(a * 0.6)} 1040 ${x(a * 0.5)} 900 ${x(a * 0.36 - 12)} 760C${x(a * 0.62)} 620 ${x(a)} 420 ${x(a)} -10Z`,
    );
  return `${many(7, (i) => fold(i * 44 - 176, i * 44 - 130, i))}${bean(side < 0 ? -BESIDE : W - 74, 742, BESIDE + 74, 30, 14, gold)}`;
};
const bulbs = many(19, (i) => {
  const turn = Math.PI * (1 - i / 18);
  const [x, y] = [450 + 262 * Math.cos(turn), 560 - 262 * Math.sin(turn)];
  return dot(x, y, 38, glow('#fff0a8'), "opacity='.9'") + dot(x, y, 13, ball('#ffffff', '#fff3c0', '#ffc94a'));
});
const alcove = 'M188 1180V560A262 262 0 0 1 712 560V1180Z';
const room = scene(
  `${area(down('#e6d2fb', '#d6bdf5', '#ecdcfb'), 0, 1190)}${many(15, (i) => `<rect x='${i * 80 - 100}' width='40' height='1190' fill='#fff' opacity='.2'/>`)}
  ${many(40, (i) => star(20 + ((i * 173) % 880), 30 + ((i * 211) % 1100), 8, '#fff', { round: 0.3 }).replace('<path', "<path opacity='.5'"))}
  ${lifted(puffed(`<path d='${alcove}' fill='${gold}' stroke='${gold}' stroke-width='52' stroke-linejoin='round'/>`))}
  <path d='${alcove}' fill='${down('#8a5bd6', '#b98af2', '#e9c9ff')}'/>
  <g clip-path='${clip(alcove)}'>${dot(450, 720, 380, glow('#fff3ff'), "opacity='.9'")}${fill('#fff', 'M230 1200L470 290H560L360 1200Z', "opacity='.14'")}${fill('#fff', 'M420 1200L610 360H650L500 1200Z', "opacity='.12'")}${many(14, (i) => spark(220 + ((i * 97) % 460), 360 + ((i * 151) % 560), 6 + (i % 4) * 4))}</g>
  ${bulbs}
  ${area(down('#f3c48c', '#dc9a5c', '#b8703a'), 1180, H - 1180)}${many(9, (i) => fill('#a8602c', `M${450 + (i - 4) * 110} 1180L${450 + (i - 4) * 270} ${H}h5L${453 + (i - 4) * 110} 1180Z`, "opacity='.35'"))}
  ${bean(-BESIDE, 1160, W + 2 * BESIDE, 30, 0, down('#fffaf0', '#f0d9b8'))}
  ${lifted(
    rail(-40, [
      ['dress', 190],
      ['kimono', 190],
      ['coat', 190],
      ['sari', 190],
    ]),
  )}
  ${lifted(
    `${shelf(706, 700, [
      ['womans-hat', 92],
      ['top-hat', 86],
      ['crown', 80],
    ])}${shelf(706, 850, [
      ['handbag', 92],
      ['ribbon', 78],
      ['gloves', 74],
    ])}${shelf(706, 1000, [
      ['high-heeled-shoe', 84],
      ['ballet-shoes', 80],
      ['womans-boot', 88],
    ])}`,
  )}
  ${curtain(-1)}${curtain(1)}
  ${lifted(
    `<ellipse cx='450' cy='1330' rx='372' ry='112' fill='#c2557f'/><ellipse cx='450' cy='1320' rx='372' ry='112' fill='${ball('#ffd9e6', '#ff9fc0', '#e56f9c')}'/><ellipse cx='450' cy='1320' rx='330' ry='94' fill='none' stroke='#fff' stroke-width='7' stroke-dasharray='4 19' stroke-linecap='round' opacity='.9'/><ellipse cx='450' cy='1320' rx='250' ry='68' fill='${radial(
      [
        [0, '#fff6fb'],
        [1, '#ffc6da'],
      ],
    )}'/>`,
  )}
  ${lifted(stamp('shopping-bags', 96, 1420, 170) + stamp('bouquet', 812, 1400, 160))}`,
);

export const atlases = {
  floor: {
    'party/tiles_1': lit(0),
    'party/tiles_2': lit(1),
    'party/cone': cone,
    'party/speaker': speaker,
    'party/membrane': membrane,
    'party/booth': booth,
    'party/bubble': bubble,
    ...Object.fromEntries(Object.entries(envelope).map(([name, drawing]) => [`party/letter_${name}`, drawing])),
    'party/ball': svg(220, 220, lifted(at(mirrorBall, 110, 108, 210))),
  },
};
export const files = { 'party/day': day, 'party/night': night, 'party/dressing': room };
