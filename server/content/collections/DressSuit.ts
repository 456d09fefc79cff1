/*
 * Keeps the outfits in one record keyed by id and derives the table rows, their texts and the
 * weekly event reward from it. Rows and texts build the same keys from the id, so a change to the
 * key pattern has to be made in both. An event finds its prizes through `way`, which means that
 * giving a suit a way also puts it into that event's rotation.
 */
import { DRESS_SUIT_GET_WAY } from '../../../src/net/schema/configEnums.ts';
import { UniPropType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import type { Text } from '../board/chains.ts';
import type { Rows } from '../Rows.ts';

const { MAKEUP, ACT_TREASURE, BINGO, MEMORIAL, GROWTH_FUND, NEWBIE_BINGO, DJ_GIFT_PACK } = DRESS_SUIT_GET_WAY;

/** One of them as a reward. */
export const suit = (ID: number): Partial<UniProp> => ({ Type: UniPropType.UniPropDressSuit, ID, Num: 1 });

/** By suit: its name, what is told of it, and where it is really won. Everybody has the first. */
const suits: Record<number, { name: Text; text: Text; way?: DRESS_SUIT_GET_WAY }> = {
  0: {
    name: ['庄园日常', 'Garden Days'],
    text: [
      '口袋里总有一颗纽扣和半块饼干。做什么都合适。',
      'A spare button in one pocket, half a biscuit in the other. Right for everything.',
    ],
  },
  1: {
    name: ['浪漫摇滚', 'Rock Romance'],
    text: [
      '皮夹克配芭蕾裙。音箱一响，邻居的猫都开始点头。',
      "A leather jacket over a ballet skirt. Even next door's cat nods to the beat.",
    ],
    way: MEMORIAL,
  },
  2: {
    name: ['风之魔女', 'Wind Witch'],
    text: [
      '斗篷里藏着一阵小旋风，吹干头发只要三秒。',
      'A little whirlwind lives in the cape. It dries hair in three seconds.',
    ],
    way: ACT_TREASURE,
  },
  3: {
    name: ['海浪低语', 'Sea Whisper'],
    text: ['把裙摆贴近耳朵，能听见夏天的海。', 'Hold the hem to your ear and you hear the sea in summer.'],
    way: ACT_TREASURE,
  },
  4: {
    name: ['金牛座', 'Taurus'],
    text: ['稳稳当当，爱吃甜点，绝不迟到。', 'Steady, fond of cake, never late for it.'],
    way: BINGO,
  },
  5: {
    name: ['名流贵妇', 'Grande Dame'],
    text: ['帽子上的羽毛比请柬更早到场。', 'The feather on the hat arrives before the invitation does.'],
    way: MEMORIAL,
  },
  6: {
    name: ['夏日假期', 'Summertime'],
    text: ['草帽、圆点和一整个不用早起的下午。', 'A straw hat, polka dots and a whole afternoon with nothing to do.'],
    way: MEMORIAL,
  },
  7: {
    name: ['花仙纪念日', 'Blossom Fairy'],
    text: ['为庄园最值得记住的那一天缝的翅膀。', 'Wings sewn for the one day the garden will always remember.'],
    way: MEMORIAL,
  },
  8: {
    name: ['双子座', 'Gemini'],
    text: [
      '左边想跳舞，右边也想跳舞，只是曲子不同。',
      'One half wants to dance. So does the other, to a different song.',
    ],
    way: BINGO,
  },
  9: {
    name: ['灵感画师', 'The Artist'],
    text: ['围裙口袋里的三支画笔，各有各的脾气。', 'Three brushes in the apron, and each has a temper of its own.'],
    way: MAKEUP,
  },
  10: {
    name: ['向日葵', 'Sunflower'],
    text: ['跟着星星一起长高，永远朝着阳光。', 'It grew up with your stars and always turns to the sun.'],
    way: GROWTH_FUND,
  },
  11: {
    name: ['欢迎派对', 'Welcome Party'],
    text: ['戴上尖帽子，你就是今天的主角。', 'Put on the pointed hat, and the party is yours.'],
    way: NEWBIE_BINGO,
  },
  12: {
    name: ['丛林探险家', 'Explorer'],
    text: ['背包里有绳子、地图和给熊猫的竹笋。', 'In the pack: a rope, a map, and bamboo shoots for the panda.'],
    way: ACT_TREASURE,
  },
  13: {
    name: ['舞池之星', 'Disco Star'],
    text: ['戴上耳机，整座舞池都听你的节拍。', 'Put on the headphones, and the whole floor follows your beat.'],
    way: DJ_GIFT_PACK,
  },
};

/** What the winners of an event wear: one of its suits after the other, with runs in every week as in every fourth. */
export function suitOfWeek(way: DRESS_SUIT_GET_WAY, week: number): Partial<UniProp> {
  // Whole-number keys come out in ascending order, so the rotation follows the ids and not the
  // place in the record: ACT_TREASURE gives 2, 3, 12. At least one suit must have the way, or the
  // remainder by zero below leads to an ID of NaN.
  const won = Object.keys(suits).filter((id) => suits[Number(id)]!.way === way);
  // The extra step every four weeks keeps an event that runs only every fourth week from giving
  // the same suit again. With the four MEMORIAL suits, weeks 0, 4, 8 and 12 pick places 0, 1, 2
  // and 3; `week % 4` alone would pick 0 each time. Five suits in one way would undo this, as week
  // 4k then gives 5k % 5 = 0.
  return suit(Number(won[(week + Math.floor(week / 4)) % won.length]));
}

/**
 * Suit 0 has no `way`, so its GetWay stays undefined.
 */
export const DressSuit: Rows<'DressSuit'> = Object.entries(suits).map(([id, { way }]) => ({
  ID: Number(id),
  Name: `suit.${id}`,
  Desc: `suit.${id}.text`,
  GetWay: way,
}));

/**
 * Two entries per suit, under the keys that the rows carry as Name and Desc.
 */
export const suitTexts: Record<string, Text> = Object.fromEntries(
  Object.entries(suits).flatMap(([id, { name, text }]) => [
    [`suit.${id}`, name],
    [`suit.${id}.text`, text],
  ]),
);
