// Granny Plum, who is only seen in talks: her hair is up, and she wears a shawl with a plum.
import { blur, clip, dark, light, line, linear, mix } from '../kit/draw.mjs';
import { neck } from './busts.mjs';
import { lump, oval, plain, puff, shade, solid } from './draw.mjs';
import { brows, eyes, FACE, face, grooves, mouths, people, strands } from './heads.mjs';

const { hair, skin } = people.granny;
const SHAWL = '#8a4fb8';
const CREAM = '#fff0d8';

const mirrored = (draw) => `${draw}<g transform='scale(-1 1)'>${draw}</g>`;

/** The bun on top and the hair behind her ears. */
const back = () =>
  solid(oval(4, -138, 50, 40), hair, 8) +
  grooves(hair, 'M-34 -142C-24 -166 22 -172 40 -150', 'M-30 -126C-14 -146 22 -150 38 -134') +
  strands(hair, 'M-26 -154C-14 -168 10 -172 24 -166') +
  solid(
    'M0 -126C76 -126 108 -76 104 -6C102 30 84 44 70 44H-70C-84 44 -102 30 -104 -6C-108 -76 -76 -126 0 -126Z',
    dark(hair, 0.12),
    8,
  );

/** Parted above one eye and combed to both sides. */
function front() {
  const d =
    'M-98 14C-116 -64 -80 -134 2 -134C84 -134 116 -64 98 14C94 -4 90 -18 84 -40C64 -50 38 -62 24 -98C6 -70 -40 -54 -82 -46C-90 -28 -94 -6 -98 14Z';
  return (
    shade(FACE, d, mix(skin, '#a0405a', 0.6), 7, 0.5).replace('<path', "<path transform='translate(3 10)'") +
    plain(
      d,
      linear([
        [0, light(hair, 0.45)],
        [0.45, hair],
        [1, dark(hair, 0.2)],
      ]),
      `filter='${puff(8, hair)}'`,
    ) +
    grooves(
      hair,
      'M24 -98C26 -110 22 -122 14 -130',
      'M-90 -34C-70 -70 -24 -84 6 -108',
      'M90 -32C78 -60 54 -76 38 -102',
    ) +
    strands(
      hair,
      'M-86 -54C-70 -94 -36 -116 -8 -118',
      'M-64 -62C-38 -72 -12 -84 8 -102',
      'M40 -110C64 -96 82 -74 88 -48',
    )
  );
}

/** What a long life of laughing leaves. */
const lines = () =>
  mirrored(
    ['M66 22C72 24 77 24 82 21', 'M65 30C70 34 75 35 80 34', 'M40 48C47 55 49 64 46 73']
      .map((d) => line(d, mix(skin, '#c2523a', 0.6), 3, `opacity='.5' filter='${blur(0.8)}'`))
      .join(''),
  );

function clothes() {
  const deep = dark(SHAWL, 0.4);
  const fold = (d) => line(d, deep, 5, `opacity='.5' filter='${blur(2)}'`);
  const pearl = (_, i) => {
    const x = -40 + i * 10;
    return plain(
      oval(x, 150 - x * x * 0.014, 6.2),
      linear([
        [0, '#fff'],
        [1, '#e3cfd6'],
      ]),
      `filter='${puff(1.6, '#f6e8ea')}'`,
    );
  };
  return [
    solid('M-62 132C-112 136 -148 170 -152 300H152C148 170 112 136 62 132Z', CREAM, 10),
    neck('granny'),
    ...Array.from({ length: 9 }, pearl),
    lump(
      mirrored(plain('M50 126C108 128 152 168 156 300H66C60 262 34 226 0 206C26 196 48 166 50 126Z', SHAWL)),
      SHAWL,
      9,
    ),
    mirrored(fold('M84 142C98 170 112 210 116 300M62 176C78 200 90 240 92 300')),
    mirrored(line('M50 132C46 168 26 194 4 204', light(SHAWL, 0.55), 5, `stroke-dasharray='0.1 10'`)),
    // the brooch
    solid('M0 166C8 154 22 152 30 158C24 170 12 174 0 168Z', '#6cc93f', 2.5),
    solid(oval(0, 184, 17, 18), '#6b2fa0', 5),
    plain(oval(-6, 177, 4.5, 5.5), '#fff', `opacity='.6' filter='${blur(1)}'`),
  ].join('');
}

/** All but eyes, brows and mouth. */
export const granny = () =>
  `${back()}<g transform='translate(0 -12)'>${clothes()}</g>${face('granny')}${lines()}${front()}`;

/** A part of the estate: her head as wide as that, and she laughs. */
export function small(_, width) {
  const scale = width / 212;
  const cut = clip('M-112 -200H112V96H94V146Q94 168 72 168H-72Q-94 168 -94 146V96H-112Z');
  const whole = granny() + eyes.smiling('granny') + brows.up('granny') + mouths.laugh('granny');
  const place = `translate(0 ${-168 * scale}) scale(${scale})`;
  return [`<g transform='${place}'><g clip-path='${cut}'>${whole}</g></g>`, 224 * scale, 350 * scale, 0];
}
