/*
 * Holds the content of the makeup event: its chains and producers, the board that each look starts
 * with, and the levels, packs and boxes of its pass. A look is a number from 1 that picks a
 * producer and the first ids of two chains; makeupStart combines these with a drawn plan to fill
 * the board. The pass is separate from the looks, with a reward for free play and one for each of
 * two packs on every level.
 */
import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { PropertyType, THING_STATUS } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import type { Chain, Text } from '../board/chains.ts';
import type { Producer } from '../board/producers.ts';
import { suit } from '../collections/DressSuit.ts';
import { CHEST, currency, HOURGLASS, LUNCH_BOX, SILK_BAG, thing } from '../rewards.ts';
import type { Pack } from '../store/packFormat.ts';

// The makeup board, which comes with three looks. Each has a producer and two chains of its own.

const [VANITY, TEA_TREE, TOY_BOX] = [2101, 2131, 2161];
/**
 * Sets isOfEvent for every chain here, so that none can be left without it.
 */
const chain = (category: number, firstId: number, name: Text, text: Text, levels: Text[]): Chain => ({
  category,
  firstId,
  isOfEvent: true,
  name,
  text,
  levels,
});

/**
 * Three chains for each look: a producer with one level, then two with eight. Levels take
 * consecutive ids, so 2111 runs to 2118 and the next chain starts at 2121; more than ten levels
 * would run into its ids.
 */
export const makeupChains: Chain[] = [
  chain(
    211,
    VANITY,
    ['梳妆台', 'Vanity Table'],
    ['点一点，拿出梳妆打扮的东西。不消耗体力！', 'Tap it for everything a stylist needs. It costs no energy!'],
    [['梳妆台', 'Vanity Table']],
  ),
  chain(
    212,
    2111,
    ['美妆小物', 'Makeup'],
    ['从一滴水开始，画出最闪亮的妆。', 'It begins with a drop of water and ends in a shining smile.'],
    [
      ['保湿水珠', 'Dewdrop'],
      ['玫瑰乳液', 'Rose Lotion'],
      ['粉扑', 'Powder Puff'],
      ['指甲油', 'Nail Polish'],
      ['口红', 'Lipstick'],
      ['发梳', 'Hair Comb'],
      ['飞吻', 'Blown Kiss'],
      ['闪耀唇妆', 'Shining Smile'],
    ],
  ),
  chain(
    213,
    2121,
    ['优雅配饰', 'Fine Accessories'],
    ['一朵小花，慢慢变成公主的行头。', 'A little flower grows into all that a princess wears.'],
    [
      ['发间小花', 'Hair Flower'],
      ['丝带', 'Silk Ribbon'],
      ['零钱包', 'Little Purse'],
      ['高跟鞋', 'Dancing Shoe'],
      ['手提包', 'Handbag'],
      ['宽檐帽', 'Sun Hat'],
      ['蓝钻戒指', 'Blue Diamond'],
      ['舞会公主', 'Belle of the Ball'],
    ],
  ),
  chain(
    214,
    TEA_TREE,
    ['茶树', 'Tea Tree'],
    ['下午茶要从种树开始。不消耗体力！', 'A proper tea begins with the tree. It costs no energy!'],
    [['茶树', 'Tea Tree']],
  ),
  chain(
    215,
    2141,
    ['一杯好茶', 'A Good Cup of Tea'],
    ['从嫩芽到茶香四溢的一杯。', 'From the first sprout to a fragrant cup.'],
    [
      ['茶芽', 'Tea Sprout'],
      ['嫩茶叶', 'Young Leaves'],
      ['一把香草', 'Bunch of Herbs'],
      ['茶叶罐', 'Tea Caddy'],
      ['清茶', 'Green Tea'],
      ['珍珠奶茶', 'Bubble Tea'],
      ['茶壶', 'Teapot'],
      ['女王的下午茶', "Queen's Tea"],
    ],
  ),
  chain(
    216,
    2151,
    ['茶点', 'Tea-Time Treats'],
    ['坚果磨成粉，烤出茶会蛋糕。', 'Nuts are ground, and out of the oven come wonders.'],
    [
      ['栗子', 'Chestnut'],
      ['花生', 'Peanuts'],
      ['贝果', 'Bagel'],
      ['可颂', 'Croissant'],
      ['华夫饼', 'Waffle'],
      ['蝴蝶结面包', 'Twisted Bun'],
      ['柠檬蛋糕', 'Lemon Cake'],
      ['茶会蛋糕', 'Tea Party Cake'],
    ],
  ),
  chain(
    217,
    TOY_BOX,
    ['神奇工具箱', 'Wonder Box'],
    ['小时候藏起来的宝贝都在这里。不消耗体力！', 'Everything you hid as a child is in here. It costs no energy!'],
    [['神奇工具箱', 'Wonder Box']],
  ),
  chain(
    218,
    2171,
    ['涂色画板', 'Painting Things'],
    ['一支铅笔，能画出一部得奖的动画片。', 'One pencil draws its way to a prize-winning cartoon.'],
    [
      ['铅笔', 'Pencil'],
      ['蜡笔', 'Crayon'],
      ['画笔', 'Paintbrush'],
      ['三角尺', 'Set Square'],
      ['调色盘', 'Palette'],
      ['第一幅画', 'First Painting'],
      ['动画片', 'Cartoon'],
      ['小画家奖杯', "Young Painter's Cup"],
    ],
  ),
  chain(
    219,
    2181,
    ['童年玩具', 'Childhood Toys'],
    ['玩着玩着，就飞上了太空。', 'Play long enough, and you fly to the moon.'],
    [
      ['悠悠球', 'Yo-yo'],
      ['骰子', 'Lucky Dice'],
      ['风筝', 'Kite'],
      ['小熊', 'Teddy Bear'],
      ['小火车', 'Toy Train'],
      ['滑板', 'Skateboard'],
      ['机器人', 'Robot Friend'],
      ['纸板火箭', 'Cardboard Rocket'],
    ],
  ),
];

/**
 * Gives out only the first two levels of both chains. The four numbers add up to 100, so with
 * VANITY 2111 and 2121 have 44 each, and 2112 and 2122 have 6 each.
 */
const producer = (id: number, first: number, second: number): Producer => ({
  id,
  passive: {
    full: 60,
    recover: 10,
    coolDown: 4800,
    products: { [first]: 44, [first + 1]: 6, [second]: 44, [second + 1]: 6 },
  },
});
/**
 * These ids repeat those in LOOKS; a change to one list must be made in the other, or a producer
 * would give things that do not belong to its look.
 */
export const makeupProducers: Producer[] = [
  producer(VANITY, 2111, 2121),
  producer(TEA_TREE, 2141, 2151),
  producer(TOY_BOX, 2171, 2181),
];

// ---- how each look begins

const LOOKS = [
  [VANITY, 2111, 2121],
  [TEA_TREE, 2141, 2151],
  [TOY_BOX, 2171, 2181],
] as const;
/** by level: a letter for each chain; the producer is "P" */
const plan = [
  'a5b4a3b6a3b4a5',
  'b4a3b2a2b2a3b4',
  'a2b1a1b1a1b1a2',
  '--------------',
  '------P-------',
  '--------------',
];
/**
 * Mirrors the top three rows below the middle, which makes nine rows in all, with the producer in
 * the fifth.
 */
const rows = [...plan, plan[2]!, plan[1]!, plan[0]!];
const { NORMAL, LOCKED_1, LOCKED_2 } = THING_STATUS;
/**
 * One status for each of the nine rows, in the same order. The two outermost rows on either side
 * are LOCKED_2, the next ones LOCKED_1; the middle three hold just the producer and empty cells.
 */
const statuses = [LOCKED_2, LOCKED_2, LOCKED_1, NORMAL, NORMAL, NORMAL, LOCKED_1, LOCKED_2, LOCKED_2];

/** The producer of a look, and where its two chains begin. */
export const makeupKinds = (look: number) => LOOKS[look - 1]!;

/** The board on its first day: a producer in the middle, and around it things to merge free. */
export const makeupStart = (look: number) => {
  // Looks count from 1 to MAKEUP_LOOKS; another number finds no entry, and taking it apart here
  // throws.
  const [main, first, second] = makeupKinds(look);
  return rows.flatMap((row, y) =>
    Array.from({ length: 7 }, (_, x) => {
      // Each cell takes two characters, so the fourth cell of the first row reads characters 6 and
      // 7, "b6".
      const [letter, level] = row.slice(2 * x, 2 * x + 2);
      // One less than the first id, because levels count from 1: with second at 2121, "b6" becomes
      // 2120 + 6 = 2126. Empty cells get kind 0.
      const kinds: Record<string, number> = { a: first - 1, b: second - 1 };
      return {
        kind: letter === 'P' ? main : letter === '-' ? 0 : kinds[letter!]! + Number(level),
        status: statuses[y]!,
      };
    }),
  );
};
/**
 * Follows the list, so a look added to LOOKS is counted without a change here.
 */
export const MAKEUP_LOOKS = LOOKS.length;

// ---- its pass

type Prop = Partial<UniProp>;
const { Power, Gold, Diamond } = PropertyType;

/**
 * The first and second pass, in the same order as the bonus in makeupTerms and the last two
 * rewards of each level.
 */
export const makeupPacks: Pack[] = [
  { id: 35001, category: GiftPackCategory.NormalGiftPack, price: 6, name: ['星光通行证', 'Starlight Pass'] },
  { id: 35002, category: GiftPackCategory.NormalGiftPack, price: 12, name: ['月光通行证', 'Moonlight Pass'] },
];

/**
 * A bonus of 1000 is 10 percent and 2000 is 20. Ten boxes at 50 points each take at most 500
 * points after the last level.
 */
export const makeupTerms = {
  diamondsALevel: 25,
  /** what the two passes add to the points of an order, in hundredths of a percent */
  bonus: [1000, 2000] as const,
  /** points for each reward in the boxes after the last level, and how many there are at most */
  boxScore: 50,
  boxes: 10,
};

/** in turn, free, with the first and with the second pass */
const turns: readonly [Prop, Prop, Prop][] = [
  [currency(Gold, 20), currency(Diamond, 10), currency(Power, 80)],
  [currency(Power, 15), currency(Gold, 80), thing(SILK_BAG)],
  [thing(LUNCH_BOX), thing(HOURGLASS), currency(Diamond, 25)],
  [currency(Gold, 30), currency(Power, 60), currency(Gold, 160)],
];
/**
 * Keys are indexes from 0, so 4 is the fifth level and 19 the twentieth. An entry here both marks
 * the level as great and replaces its regular rewards; the other levels go through turns by
 * remainder, so index 5 takes turns[1]. Scores rise from 20 to 77 and add up to 970.
 */
const prizes: Record<number, readonly [Prop, Prop, Prop]> = {
  4: [currency(Diamond, 2), currency(Diamond, 30), thing(CHEST)],
  9: [thing(SILK_BAG), thing(CHEST), currency(Diamond, 60)],
  14: [currency(Gold, 120), currency(Diamond, 50), thing(CHEST, 2)],
  19: [currency(Diamond, 5), suit(9), currency(Diamond, 120)],
};
/** Twenty levels; all together ask for what a week of play brings. */
export const makeupLevels = Array.from({ length: 20 }, (_, level) => ({
  score: 20 + 3 * level,
  isGreat: level in prizes,
  rewards: prizes[level] ?? turns[level % turns.length]!,
}));

/** What the boxes hold, each with its chance in percent. */
export const makeupBoxes: readonly { prop: Prop; percent: number }[] = [
  { prop: currency(Gold, 40), percent: 30 },
  { prop: currency(Power, 30), percent: 30 },
  { prop: thing(LUNCH_BOX), percent: 20 },
  { prop: currency(Diamond, 8), percent: 15 },
  { prop: thing(CHEST), percent: 5 },
];
