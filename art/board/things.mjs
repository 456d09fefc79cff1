// Things of the merge chains that no emoji shows as one step on from the level before. 128 by 128.
import { across, ball, bean, down, fill, glow, line, many, move, puffed, spark, star, svg } from '../kit/draw.mjs';
import { emoji } from '../kit/emoji.mjs';

const gold = down('#fff0b0', '#ffc93c', '#d98a12');
const drawing = (content) => svg(128, 128, content);

/** Violet, so that nobody takes it for a diamond. */
const shard = (x, y, width, height, angle) =>
  move(
    fill(
      across('#f3e2ff', '#b57cf2', '#7a3fd0'),
      `M0 ${-height}L${width} ${-height * 0.72}L${width * 0.8} 0H${-width * 0.8}L${-width} ${-height * 0.72}Z`,
    ) + fill('#fff', `M0 ${-height}L${-width} ${-height * 0.72}L${-width * 0.8} 0H${-width * 0.15}Z`, "opacity='.4'"),
    x,
    y,
    1,
    angle,
  );
export const crystals = drawing(
  puffed(
    `${shard(38, 108, 14, 62, -24)}${shard(92, 108, 14, 66, 24)}${shard(64, 112, 20, 98, 0)}${shard(45, 114, 10, 36, -40)}${shard(84, 114, 10, 38, 38)}`,
  ) + spark(24, 26, 13, '#ffd24a'),
);

export const penInPot = drawing(
  emoji('feather', 74, 48, 100) +
    puffed(
      `${fill(ball('#b9a2ff', '#6a45cf', '#3a2290'), 'M30 82H86C104 90 108 104 100 116C96 122 20 122 16 116C8 104 12 90 30 82Z')}${bean(32, 72, 52, 15, 7, gold)}`,
    ) +
    star(58, 102, 12, '#ffd24a'),
);

const heart = fill(
  ball('#fff3b0', '#ffc832', '#e08a10'),
  'M0 2C-30 -14 -34 -50 -12 -50C-4 -50 0 -44 0 -38C0 -44 4 -50 12 -50C34 -50 30 -14 0 2Z',
);
export const goldenClover = drawing(
  line('M64 60C66 84 74 102 90 118', '#4a9a3c', 8) +
    puffed(many(4, (i) => move(heart, 64, 56, 1.04, 45 + i * 90))) +
    spark(108, 20, 13),
);

export const grove = drawing(
  `${emoji('evergreen-tree', 34, 66, 84)}${emoji('evergreen-tree', 94, 66, 84)}${emoji('evergreen-tree', 64, 74, 106)}`,
);

export const moonOverCloud = drawing(`${emoji('full-moon', 68, 48, 92)}${emoji('cloud', 56, 86, 118)}`);

/** A round-bellied jar with a lid; what is in it shows. */
const jar = ([light, main, dark], lid, inside) =>
  drawing(
    puffed(
      `${fill(ball(light, main, dark), 'M36 36H92C112 46 114 66 112 92C110 114 100 120 64 120S18 114 16 92C14 66 16 46 36 36Z')}${bean(30, 16, 68, 24, 9, lid)}`,
    ) +
      inside +
      line('M30 66C30 56 34 50 40 47', '#fff', 6, "opacity='.75'"),
  );
export const spiceJar = jar(
  ['#ffd9a0', '#f58a2c', '#c4520f'],
  down('#d79a62', '#8a4f22'),
  `${bean(32, 64, 64, 40, 8, '#fff3d8')}${emoji('hot-pepper', 64, 84, 40)}`,
);
export const herbJar = jar(
  ['#e3fbe0', '#8fd48a', '#3f9a58'],
  down('#c39bf5', '#7a45c4'),
  `${emoji('herb', 50, 82, 50)}${emoji('herb', 78, 86, 50, { flip: true })}`,
);

const brew = (width) =>
  `<ellipse cx='64' cy='48' rx='${width}' ry='${width * 0.26}' fill='#241a33'/><ellipse cx='64' cy='50' rx='${width - 7}' ry='${width * 0.19}' fill='${down('#c9ff7a', '#58c83a')}'/>`;
const iron = ball('#9a8db8', '#4c4168', '#221a36');
export const smallCauldron = drawing(
  puffed(
    `${bean(34, 104, 12, 16, 5, '#2b2240')}${bean(82, 104, 12, 16, 5, '#2b2240')}${fill(iron, 'M22 48H106C118 76 106 112 64 112S10 76 22 48Z')}`,
  ) +
    brew(46) +
    `<circle cx='50' cy='40' r='8' fill='#a8f060'/><circle cx='72' cy='34' r='11' fill='#c9ff7a'/>`,
);
export const greatCauldron = drawing(
  `<ellipse cx='64' cy='30' rx='60' ry='34' fill='${glow('#f3a8ff')}'/>${emoji('fire', 34, 104, 46)}${emoji('fire', 94, 104, 46)}${emoji('fire', 64, 108, 44)}` +
    puffed(fill(iron, 'M14 44H114C126 70 108 104 64 104S2 70 14 44Z')) +
    `<ellipse cx='64' cy='44' rx='54' ry='14' fill='${gold}'/><ellipse cx='64' cy='45' rx='45' ry='10' fill='${down('#ffb0f5', '#c23fd6')}'/>
    <circle cx='42' cy='34' r='10' fill='#f58af0'/><circle cx='82' cy='32' r='12' fill='#ffb0f5'/><circle cx='62' cy='18' r='8' fill='#ffc9f8'/>${star(64, 76, 15, '#ffd24a')}`,
);

/** Stripes like a market stall's, over what is sold below. */
const awning = (x, y, width, stripes = 6) => {
  const wide = width / stripes;
  return many(stripes, (i) =>
    fill(
      i % 2 ? '#fff6e6' : down('#ff9d94', '#ee5f72'),
      `M${x + i * wide} ${y}h${wide}v20a${wide / 2} ${wide / 2} 0 0 1 ${-wide} 0Z`,
    ),
  );
};
const wall = down('#ffd3ea', '#f08fc4');
const window = (x, y, width, height) => bean(x, y, width, height, width / 3, down('#fff3c4', '#ffcf6a'));
export const dressStall = drawing(
  puffed(
    `${bean(14, 36, 8, 84, 3, '#b3622b')}${bean(106, 36, 8, 84, 3, '#b3622b')}${bean(10, 96, 108, 24, 6, down('#f0a75e', '#b3622b'))}`,
  ) +
    emoji('dress', 64, 74, 58) +
    puffed(awning(4, 16, 120)),
);
export const dressShop = drawing(
  puffed(
    `${bean(14, 20, 100, 100, 8, wall)}${fill(down('#b98af2', '#7a45c4'), 'M6 30L24 4H104L122 30Z')}${window(26, 36, 20, 22)}${window(54, 36, 20, 22)}${window(82, 36, 20, 22)}${bean(74, 88, 24, 32, 6, '#8a4f22')}`,
  ) +
    bean(24, 84, 42, 34, 5, '#fff6e6') +
    emoji('dress', 45, 101, 32) +
    puffed(awning(8, 62, 112)),
);
const tower = (x) =>
  `${bean(x, 46, 30, 74, 5, wall)}${fill(down('#b98af2', '#7a45c4'), `M${x - 5} 48L${x + 15} 8L${x + 35} 48Z`)}${window(x + 9, 58, 12, 18)}`;
export const dressPalace = drawing(
  puffed(`${bean(26, 54, 76, 66, 5, wall)}${tower(2)}${tower(96)}${bean(50, 88, 28, 32, 12, '#8a4f22')}`) +
    emoji('crown', 64, 38, 50) +
    puffed(awning(32, 64, 64, 4)),
);

export const gown = drawing(
  puffed(
    `${fill(down('#ffd0e6', '#f77fb8', '#d9468f'), 'M48 48H80C92 72 112 92 118 116C100 126 28 126 10 116C16 92 36 72 48 48Z')}${fill(down('#ffe6f2', '#f58fc2'), 'M42 16C50 24 56 26 64 22C72 26 78 24 86 16L82 50H46Z')}${bean(44, 46, 40, 9, 4, gold)}`,
  ) +
    line('M50 60C40 82 30 98 26 112M64 60V116M78 60C88 82 98 98 102 112', '#fff', 4, "opacity='.5'") +
    spark(104, 34, 14, '#ffd24a') +
    spark(22, 50, 10, '#ffd24a') +
    star(64, 50, 8, '#fff'),
);

const enamel = ball('#a9ecd6', '#4fbda0', '#217a6e');
/** Two rings with what cooks on them, an oven that glows. */
export const stove = drawing(
  puffed(
    `${bean(20, 108, 12, 14, 4, '#2b2240')}${bean(96, 108, 12, 14, 4, '#2b2240')}${bean(12, 56, 104, 58, 10, enamel)}${bean(6, 48, 116, 14, 6, iron)}`,
  ) +
    bean(28, 72, 72, 34, 8, '#2b2240') +
    bean(32, 76, 64, 26, 6, down('#ffd86b', '#f0742c')) +
    `${emoji('fire', 50, 88, 24)}${emoji('fire', 78, 88, 24)}` +
    puffed(
      `${bean(22, 22, 40, 28, 8, ball('#ffb8a0', '#ef6a5a', '#b03440'))}${bean(18, 18, 48, 9, 4, gold)}${bean(76, 32, 34, 18, 7, ball('#cfd6f2', '#8c96c8', '#545c94'))}`,
    ) +
    line('M82 24C78 18 88 14 84 6M98 24C94 18 104 14 100 6', '#fff', 5, "opacity='.85'"),
);

export const kitchen = drawing(
  `${puffed(
    `${bean(84, 6, 18, 40, 4, '#b3622b')}${bean(14, 44, 100, 76, 8, down('#fff3d8', '#f3cf99'))}${fill(down('#ff9d94', '#d9485a'), 'M4 50L26 18H102L124 50Z')}`,
  )}<circle cx='100' cy='6' r='7' fill='#fff' opacity='.9'/><circle cx='112' cy='12' r='5' fill='#fff' opacity='.7'/>` +
    bean(22, 66, 52, 40, 6, '#5f2a10') +
    bean(26, 70, 44, 32, 4, down('#ffe9a0', '#ffb648')) +
    emoji('pot-of-food', 48, 86, 34) +
    puffed(`${awning(18, 58, 60, 4)}${bean(16, 104, 64, 8, 4, '#b3622b')}${bean(84, 68, 22, 52, 8, enamel)}`) +
    `<circle cx='101' cy='96' r='2.500' fill='#ffd24a'/>`,
);

/** Striped in plum, with the basket that she stood in. */
export const balloon = drawing(
  line('M46 82L54 104M82 82L74 104', '#8a4f22', 3) +
    puffed(
      `${fill(ball('#e7c3ff', '#a45fe0', '#5c2a9c'), 'M64 4C96 4 112 26 110 48C108 68 90 78 82 88H46C38 78 20 68 18 48C16 26 32 4 64 4Z')}${fill(down('#fff3b8', '#ffb93c'), 'M64 4C80 4 88 28 86 50C84 68 76 80 74 88H54C52 80 44 68 42 50C40 28 48 4 64 4Z')}${bean(44, 84, 40, 8, 4, '#ff8d84')}${bean(50, 100, 28, 22, 6, down('#f0a75e', '#b3622b'))}${bean(47, 98, 34, 7, 3, '#8a4f22')}`,
    ) +
    emoji('teapot', 64, 46, 34) +
    line('M28 40C30 28 36 20 44 16', '#fff', 5, "opacity='.7'"),
);
