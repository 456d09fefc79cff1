import { BOARD_ID, PropertyType, THING_STATUS } from '../../../src/net/schema/enums.ts';
import type { Step } from '../../activities/ladder.ts';
import type { Chain } from '../board/chains.ts';
import type { Producer } from '../board/producers.ts';
import { currency, thing } from '../rewards.ts';

// The keepsake fair, on the memorial board. What is merged there ends in medals, which bring the score.

const TENT = 2001;
const WHEEL = 2005;
const PINATA = 2034;
export const MEDAL = 912;
const CRYSTAL_BALL = 2051;
const LOT = 2401;

export const memorialChains: Chain[] = [
  {
    category: 201,
    firstId: TENT,
    isOfEvent: true,
    name: ['马戏帐篷', 'Circus Tent'],
    text: [
      '点一点帐篷，好吃的和好玩的都跑出来。不消耗体力！',
      'Tap it: treats and games tumble out. It costs no energy!',
    ],
    levels: [['马戏帐篷', 'Circus Tent']],
  },
  {
    category: 202,
    firstId: WHEEL,
    isOfEvent: true,
    name: ['摩天轮', 'Big Wheel'],
    text: ['转一圈，带回一件小东西。不消耗体力！', 'Each turn brings something down. It costs no energy!'],
    levels: [['摩天轮', 'Big Wheel']],
  },
  {
    category: 203,
    firstId: 2011,
    isOfEvent: true,
    name: ['游园小吃', 'Fair Treats'],
    text: ['两支冰淇淋合在一起，就能换一枚勋章。', 'Merge two ice creams and somebody pins a medal on you.'],
    levels: [
      ['爆米花', 'Popcorn'],
      ['椒盐卷饼', 'Warm Pretzel'],
      ['香草冰淇淋', 'Vanilla Ice Cream'],
    ],
  },
  {
    category: 204,
    firstId: 2021,
    isOfEvent: true,
    name: ['游戏摊位', 'Game Stalls'],
    text: ['两个游戏摇杆合在一起，就能赢一枚勋章。', 'Merge two arcade sticks to win a medal.'],
    levels: [
      ['飞镖靶', 'Dartboard'],
      ['保龄球', 'Bowling'],
      ['游戏摇杆', 'Arcade Stick'],
    ],
  },
  {
    category: 205,
    firstId: 2031,
    isOfEvent: true,
    name: ['派对惊喜', 'Party Surprises'],
    text: [
      '越合成越热闹。彩罐驴点一点就会裂开，里面有勋章！',
      'Each is louder than the last. Tap the piñata: there are medals inside!',
    ],
    levels: [
      ['红气球', 'Red Balloon'],
      ['彩纸球', 'Confetti Ball'],
      ['小礼炮', 'Party Popper'],
      ['彩罐驴', 'Piñata'],
    ],
  },
  {
    category: 206,
    firstId: 2041,
    isOfEvent: true,
    name: ['游乐设施', 'Fairground Rides'],
    text: ['两座过山车合在一起，勇敢的人就有勋章。', 'Merge two roller coasters: the brave get a medal.'],
    levels: [
      ['木轮子', 'Wagon Wheel'],
      ['旋转木马', 'Carousel Horse'],
      ['过山车', 'Roller Coaster'],
    ],
  },
  {
    category: 207,
    firstId: CRYSTAL_BALL,
    isOfEvent: true,
    name: ['水晶球', 'Crystal Ball'],
    text: [
      '按它说的顺序放入号码签，它就会醒来，送出礼物。',
      'Drop in the numbers that it calls, one after another. It wakes up and hands out presents.',
    ],
    levels: [
      ['打盹的水晶球', 'Drowsy Crystal Ball'],
      ['醒来的水晶球', 'Wide-Awake Crystal Ball'],
    ],
  },
  {
    category: 304,
    firstId: LOT,
    isOfEvent: true,
    name: ['号码签', 'Numbers'],
    text: ['水晶球叫到的号码，拖到它上面去。', 'When the crystal ball calls a number, drag that number onto it.'],
    levels: [
      ['一号签', 'Number One'],
      ['二号签', 'Number Two'],
      ['三号签', 'Number Three'],
    ],
  },
];
/** Two of the last level of these make a medal. */
export const MEDAL_CHAINS = [203, 204, 206, 304];

/** It calls these lots, in another order each time, and wakes up with the last of them. */
export const crystalBall = { id: CRYSTAL_BALL, becomes: CRYSTAL_BALL + 1, calls: [LOT, LOT + 1, LOT + 2] };

/** Both together bring 60 things in 8 hours. */
const cargo = { full: 30, recover: 5, coolDown: 4800 };

export const memorialProducers: Producer[] = [
  { id: TENT, passive: { ...cargo, products: { 2011: 34, 2021: 28, 2031: 22, [LOT]: 10, [MEDAL]: 3, 540: 3 } } },
  { id: WHEEL, passive: { ...cargo, products: { 2041: 40, 2011: 16, 2031: 26, [LOT]: 10, [MEDAL]: 3, 520: 5 } } },
  { id: PINATA, usedUp: true, passive: { full: 3, products: { [MEDAL]: 36, 2012: 18, 2042: 18, 521: 14, 541: 14 } } },
  {
    id: crystalBall.becomes,
    turnsInto: crystalBall.id,
    passive: { full: 3, products: { [MEDAL]: 40, 2012: 14, 2022: 14, 2042: 14, 521: 9, 541: 9 } },
  },
];

const ofFair = (kind: number, count = 1) => thing(kind, count, BOARD_ID.MEMORIAL);
const { Gold, Power, Diamond } = PropertyType;

/** What the score brings, from the first medal to the great prize of a week's play. */
export const memorialSteps: Step[] = [
  { score: 10, rewards: [currency(Power, 15), ofFair(2012, 2)] },
  { score: 30, rewards: [currency(Gold, 40), ofFair(2032, 2)] },
  { score: 60, rewards: [currency(Power, 25), ofFair(2042, 2)] },
  { score: 100, rewards: [currency(Diamond, 3), ofFair(530)] },
  { score: 150, rewards: [currency(Gold, 80), ofFair(PINATA)] },
  { score: 210, rewards: [currency(Power, 40), ofFair(2013), ofFair(2023)] },
  { score: 290, rewards: [currency(Diamond, 5), ofFair(560)] },
  { score: 380, rewards: [currency(Gold, 150), ofFair(PINATA)] },
  { score: 480, rewards: [currency(Power, 60), ofFair(801)] },
  { score: 600, rewards: [currency(Diamond, 8), currency(Power, 80), ofFair(PINATA, 2)] },
  { score: 780, rewards: [currency(Gold, 300), currency(Power, 100), ofFair(802)] },
  // a suit is the third, and more than three aren't shown
  { score: 1000, rewards: [currency(Diamond, 30), currency(Gold, 500)] },
];

/** The fair on its first day: the kind in each cell, 0 for none. */
const kinds = [
  [2013, MEDAL, PINATA, 530, 2023, MEDAL, 2043],
  [2012, 2022, 2042, 913, 2032, 2012, 2022],
  [2011, 2031, 2021, 2041, 2011, 2031, 2021],
  [0, 0, 0, 0, 0, 0, 0],
  [0, 0, TENT, 0, WHEEL, 0, 0],
  [0, 0, 0, CRYSTAL_BALL, 0, 0, 0],
  [2021, 2041, 2011, 2031, 2041, 2011, 2031],
  [2032, 2012, 2022, 2042, 2012, 2032, 2042],
  [2043, 551, MEDAL, PINATA, 913, 530, 2013],
];
const { NORMAL, LOCKED_1, LOCKED_2 } = THING_STATUS;
/** the rows around the open ground are greyed, those behind them crated */
const statuses = [LOCKED_2, LOCKED_2, LOCKED_1, NORMAL, NORMAL, NORMAL, LOCKED_1, LOCKED_2, LOCKED_2];

export const memorialStart = kinds.flatMap((row, i) => row.map((kind) => ({ kind, status: statuses[i]! })));
