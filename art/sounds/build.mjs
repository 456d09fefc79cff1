// Writes a short clip for every sound of the game, and a few quiet loops of music, as small WAV files.

import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';

/** samples a second; music does with fewer, since its files are long */
const EFFECT_RATE = 16_000;
const MUSIC_RATE = 8_000;
let RATE = EFFECT_RATE;
const OUT = new URL('../../public/sounds/', import.meta.url);

// ---- instruments: each adds one note to a track

const SEMITONE = 2 ** (1 / 12);
const STEPS = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };
/** "a4" is 440 Hz, "c#5" a half tone above c5 */
const pitch = (name) => {
  const [, letter, sharp, octave] = /^([a-g])(#?)(\d)$/.exec(name);
  return 440 * SEMITONE ** (STEPS[letter] + (sharp ? 1 : 0) - 9 + 12 * (octave - 4));
};

function add(track, start, seconds, sample) {
  const from = Math.round(start * RATE);
  for (let i = 0; i < seconds * RATE && from + i < track.length; i++) track[from + i] += sample(i / RATE);
}
const attack = (t, seconds) => Math.min(1, t / seconds);

/** a wooden bar: bright at first, soon soft */
function marimba(track, start, note, volume = 0.5, length = 0.35) {
  const f = pitch(note) * 2 * Math.PI;
  const knock = 4 * f < Math.PI * RATE ? 0.35 : 0; // a tone too high for the file would come out as a wrong one
  add(track, start, length * 2.2, (t) => {
    const fade = Math.exp((-4 * t) / length) * attack(t, 0.003);
    return volume * fade * (Math.sin(f * t) + knock * Math.exp(-30 * t) * Math.sin(4 * f * t));
  });
}
/** a small bell that rings on */
function bell(track, start, note, volume = 0.35, length = 0.6) {
  const f = pitch(note) * 2 * Math.PI;
  const strike = 2.76 * f < Math.PI * RATE ? 0.5 : 0;
  add(track, start, length * 2, (t) => {
    const ring = Math.sin(f * t) + strike * Math.sin(2.76 * f * t) * Math.exp(-8 * t) + 0.25 * Math.sin(2 * f * t);
    return volume * Math.exp((-3.5 * t) / length) * attack(t, 0.002) * ring * 0.7;
  });
}
/** a tone that glides from one pitch to another */
function glide(track, start, from, to, seconds, volume = 0.4) {
  let phase = 0;
  add(track, start, seconds, (t) => {
    const share = t / seconds;
    phase += (2 * Math.PI * from * (to / from) ** share) / RATE;
    return volume * Math.sin(phase) * attack(t, 0.006) * (1 - share) ** 1.3;
  });
}
/** a breath of air; the brightness goes from 0 to 1 */
function whoosh(track, start, seconds, volume = 0.3, bright = 0.35) {
  let last = 0;
  let seed = 7;
  add(track, start, seconds, (t) => {
    seed = (seed * 16807) % 2147483647;
    last += bright * ((seed / 2147483647) * 2 - 1 - last);
    return volume * last * Math.sin((Math.PI * t) / seconds) ** 2 * 2;
  });
}
/** a soft held chord, for music */
function pad(track, start, notes, seconds, volume = 0.05) {
  for (const note of notes) {
    const f = pitch(note) * 2 * Math.PI;
    add(track, start, seconds, (t) => {
      const edge = Math.min(attack(t, 0.5), attack(seconds - t, 0.5));
      return volume * edge * (Math.sin(f * t) + 0.4 * Math.sin(f * 1.004 * t) + 0.15 * Math.sin(2 * f * t));
    });
  }
}

// ---- the sounds

const run =
  (play, notes, gap, ...look) =>
  (track) => {
    for (const [i, note] of notes.entries()) play(track, i * gap, note, ...look);
  };
const both =
  (...parts) =>
  (track) => {
    for (const part of parts) part(track);
  };
/** the tune of the merges, one step higher for each level */
const SCALE = ['c5', 'd5', 'e5', 'g5', 'a5', 'c6', 'd6', 'e6'];
const merge = (level) => {
  const top = SCALE[level - 1];
  const below = level > 2 ? SCALE[level - 3] : 'g4';
  return [0.55, both(run(marimba, [below, top], 0.06, 0.5), (t) => bell(t, 0.1, top, 0.12 + level * 0.02, 0.4))];
};
const bark = (start, height) => (t) => {
  glide(t, start, height, height * 0.55, 0.11, 0.6);
  whoosh(t, start, 0.1, 0.35, 0.5);
};
const hum = (notes) => [0.5, run(marimba, notes, 0.1, 0.28, 0.22)];
const coins = (count) => [
  0.3 + count * 0.07,
  run(
    bell,
    Array(count)
      .fill('b5')
      .map((n, i) => (i % 2 ? 'e6' : n)),
    0.07,
    0.2,
    0.2,
  ),
];

/** name: seconds, and what plays */
const EFFECTS = {
  THING_END: [0.12, (t) => marimba(t, 0, 'g4', 0.45, 0.08)],
  POP_SHOW: [
    0.3,
    both(
      (t) => glide(t, 0, 320, 760, 0.14, 0.35),
      (t) => marimba(t, 0.08, 'g5', 0.25, 0.15),
    ),
  ],
  POP_CLOSE: [0.22, (t) => glide(t, 0, 700, 300, 0.16, 0.32)],
  PRODUCE: [
    0.3,
    both(
      (t) => glide(t, 0, 420, 980, 0.1, 0.4),
      (t) => marimba(t, 0.07, 'e5', 0.3, 0.14),
    ),
  ],
  SELECT: [0.12, (t) => marimba(t, 0, 'a5', 0.3, 0.06)],
  BUTTON_CLICK: [
    0.12,
    both(
      (t) => marimba(t, 0, 'e5', 0.4, 0.05),
      (t) => whoosh(t, 0, 0.03, 0.2, 0.9),
    ),
  ],
  USE_DIAMOND_SMALL: [0.5, run(bell, ['e6', 'b6'], 0.08, 0.25, 0.3)],
  USE_DIAMOND_BIG: [0.8, run(bell, ['e6', 'g#6', 'b6', 'e7'], 0.08, 0.24, 0.4)],
  USE_GOLD_SMALL: coins(3),
  USE_GOLD_BIG: coins(7),
  USE_POWER_SMALL: [0.35, (t) => glide(t, 0, 260, 880, 0.28, 0.4)],
  USE_POWER_BIG: [
    0.6,
    both(
      (t) => glide(t, 0, 220, 1100, 0.45, 0.4),
      (t) => bell(t, 0.3, 'c6', 0.25, 0.3),
    ),
  ],
  BUILD_COST: [0.4, run(marimba, ['g5', 'e5', 'c5'], 0.06, 0.35, 0.15)],
  CAST_MAGIC_BUILD: [1.2, run(bell, ['c5', 'e5', 'g5', 'b5', 'd6', 'g6'], 0.1, 0.2, 0.6)],
  BUILD_REWARD_FLY: [
    0.5,
    both(
      (t) => whoosh(t, 0, 0.35, 0.35),
      (t) => bell(t, 0.25, 'g6', 0.2, 0.25),
    ),
  ],
  CHAPTER_UNLOCK: [1.4, run(bell, ['c5', 'g5', 'c6', 'e6', 'g6'], 0.13, 0.28, 0.7)],
  STORY_GIRL_DOWN: hum(['e5', 'd5', 'b4']),
  STORY_NPC_GIRL_1: hum(['g5', 'a5']),
  STORY_NPC_GIRL_2: hum(['e5', 'g5', 'e5']),
  STORY_NPC_GIRL_3: hum(['a5', 'g5']),
  STORY_NPC_DOG: [0.2, bark(0, 420)],
  ORDER_READY: [0.6, run(bell, ['g5', 'c6'], 0.11, 0.3, 0.35)],
  ORDER_DIAMOND_FLY: [
    0.5,
    both(
      (t) => whoosh(t, 0, 0.3, 0.3),
      (t) => bell(t, 0.2, 'a6', 0.2, 0.25),
    ),
  ],
  ORDER_TASK_ACTIVE: [0.7, run(marimba, ['c5', 'e5', 'g5', 'c6'], 0.08, 0.35, 0.25)],
  ORDER_DOG: [0.35, both(bark(0, 400), bark(0.16, 460))],
  NORMAL_COLLECT: [0.3, run(marimba, ['e5', 'a5'], 0.06, 0.4, 0.15)],
  GUIDE_DOG: [0.2, bark(0, 480)],
  GIFT_CARD_IN: [0.5, both((t) => whoosh(t, 0, 0.2, 0.3), run(marimba, ['d5', 'a5'], 0.1, 0.35, 0.2))],
  STAR_REWARD_ICON: [0.5, (t) => bell(t, 0, 'd6', 0.3, 0.4)],
  STAR_REWARD_ANIM: [1.1, run(bell, ['d5', 'f#5', 'a5', 'd6', 'f#6'], 0.09, 0.25, 0.6)],
  THING_FLY: [0.25, (t) => whoosh(t, 0, 0.22, 0.35, 0.4)],
  SCENE_CHANGE_IN: [
    0.5,
    both(
      (t) => whoosh(t, 0, 0.45, 0.4, 0.3),
      (t) => glide(t, 0.05, 500, 250, 0.3, 0.12),
    ),
  ],
  SCENE_CHANGE_OUT: [
    0.5,
    both(
      (t) => whoosh(t, 0, 0.45, 0.4, 0.3),
      (t) => glide(t, 0.05, 250, 500, 0.3, 0.12),
    ),
  ],
  STORY_NPC_DOG_2: [0.4, both(bark(0, 360), bark(0.2, 340))],
  TAKE_PHOTO: [
    0.25,
    both(
      (t) => whoosh(t, 0, 0.05, 0.45, 0.95),
      (t) => whoosh(t, 0.11, 0.07, 0.35, 0.8),
    ),
  ],
  ...Object.fromEntries(SCALE.map((_, i) => [`MERGE_LV${i + 1}`, merge(i + 1)])),
};

/** Chords of one bar each, with a tune of eighths over them; "." is a rest. */
function song(chords, tune, bar, play) {
  const seconds = chords.length * bar;
  return [
    seconds,
    (track) => {
      for (const [i, chord] of chords.entries()) pad(track, i * bar, chord.split(' '), bar);
      const notes = tune.split(/\s+/).filter(Boolean);
      for (const [i, note] of notes.entries())
        if (note !== '.') play(track, (i * seconds) / notes.length, note, 0.16, 0.5);
    },
  ];
}
const MUSIC = {
  BGM: song(
    ['c4 e4 g4', 'a3 c4 e4', 'f3 a3 c4', 'g3 b3 d4', 'c4 e4 g4', 'e3 g3 b3', 'f3 a3 c4', 'g3 b3 d4'],
    `e5 . g5 . c6 . b5 g5   a5 . . e5 c5 . e5 .   f5 . a5 . c6 . a5 f5   g5 . . d5 b4 . d5 .
     e5 . c5 . g5 . e5 .    b4 . e5 . g5 . . .    a5 . f5 . c5 . f5 a5   g5 . d5 . b4 . . .`,
    2,
    marimba,
  ),
  BG_MUSIC_DJ_DAY: song(
    ['d4 f#4 a4', 'b3 d4 f#4', 'g3 b3 d4', 'a3 c#4 e4'],
    `d5 . f#5 a5 . f#5 d5 .  b4 . d5 f#5 . d5 b4 .  g5 . b5 . d6 b5 g5 .  a5 . e5 c#5 . e5 a5 .`,
    1.6,
    marimba,
  ),
  BG_MUSIC_DJ_NIGHT: song(
    ['a3 c4 e4', 'f3 a3 c4', 'c4 e4 g4', 'g3 b3 d4'],
    `a4 . c5 . e5 . c5 .  f5 . . c5 a4 . . .  g5 . e5 . c5 . e5 .  d5 . b4 . g4 . . .`,
    2,
    bell,
  ),
  CG: song(
    ['f3 a3 c4', 'c4 e4 g4', 'd4 f4 a4', 'c4 e4 g4'],
    'a5 . . f5 . . c5 .  g5 . . e5 . . c5 .  f5 . . a5 . . d6 .  c6 . . g5 . . e5 .',
    2.4,
    bell,
  ),
};

// ---- the files

const MU_LAW = 7;
/** A sample as one byte with finer steps for quiet ones: half the size of plain samples, and no more noise to hear. */
function muLaw(value) {
  const loud = Math.min(32635, Math.round(32000 * Math.abs(value))) + 132;
  const exponent = Math.floor(Math.log2(loud)) - 7;
  return ~((value < 0 ? 128 : 0) | (exponent << 4) | ((loud >> (exponent + 3)) & 15)) & 255;
}
function wav([seconds, play]) {
  const track = new Float64Array(Math.ceil(seconds * RATE));
  play(track);
  const bytes = Buffer.alloc(44 + track.length);
  bytes.write('RIFF', 0);
  bytes.writeUInt32LE(bytes.length - 8, 4);
  bytes.write('WAVEfmt ', 8);
  for (const [at, value] of [
    [16, 16],
    [24, RATE],
    [28, RATE],
    [40, track.length],
  ])
    bytes.writeUInt32LE(value, at);
  for (const [at, value] of [
    [20, MU_LAW],
    [22, 1],
    [32, 1],
    [34, 8],
  ])
    bytes.writeUInt16LE(value, at);
  bytes.write('data', 36);
  for (const [i, value] of track.entries()) {
    const end = Math.min(1, (track.length - i) / (0.01 * RATE)); // no click at the end
    bytes[44 + i] = muLaw(Math.tanh(value) * end);
  }
  return bytes;
}

const version = createHash('sha1')
  .update(readFileSync(new URL(import.meta.url)))
  .digest('hex');
const mark = new URL('version', OUT);
if (!existsSync(mark) || readFileSync(mark, 'utf8') !== version) {
  mkdirSync(OUT, { recursive: true });
  for (const [rate, sounds] of [
    [EFFECT_RATE, EFFECTS],
    [MUSIC_RATE, MUSIC],
  ]) {
    RATE = rate;
    for (const [name, sound] of Object.entries(sounds))
      writeFileSync(new URL(`${name.toLowerCase()}.wav`, OUT), wav(sound));
  }
  writeFileSync(mark, version);
}
