import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { chains, type Text } from '../board/chains.ts';
import { producers } from '../board/producers.ts';
import { stages } from '../estate/places.ts';
import { CHEST } from '../rewards.ts';
import { type Pack, packsOf } from './packFormat.ts';

// What the offers hold and cost. Everywhere one unit of money is worth 50 diamonds, 100 power, 150 gold, or one
// craftsman's chest, so that the full price that a popup strikes through is one that the contents have.

type Holds = Pick<Pack, 'diamond' | 'power' | 'gold' | 'things'>;

// ---- the three ways out of a shortage, each in growing sizes

const sizes = (category: GiftPackCategory, name: Text, holds: readonly (Holds & { price: number })[]): Pack[] =>
  packsOf(
    category,
    holds.map((size) => ({ ...size, name })),
  );

const shortages: Pack[] = [
  ...sizes(
    GiftPackCategory.PowerGiftPack,
    ['活力补给', 'Energy Boost'],
    [
      { price: 1, power: 120 },
      { price: 3, power: 380 },
      { price: 6, power: 800 },
    ],
  ),
  ...sizes(
    GiftPackCategory.GoldGiftPack,
    ['满满金币箱', 'Chest of Coins'],
    [
      { price: 1, gold: 180 },
      { price: 3, gold: 600 },
      { price: 6, gold: 1300 },
    ],
  ),
  ...sizes(
    GiftPackCategory.DiamondGiftPack,
    ['闪亮钻石匣', 'Casket of Diamonds'],
    [
      { price: 1, diamond: 60 },
      { price: 3, diamond: 200 },
      { price: 6, diamond: 420 },
      { price: 12, diamond: 900 },
    ],
  ),
];

// ---- once, daily, and for a completed chapter

export const WELCOME_PACK = 201;
const welcome: Pack = {
  id: WELCOME_PACK,
  category: GiftPackCategory.IceBreakGiftPack,
  price: 1,
  label: '1',
  name: ['欢迎回家宝箱', 'Welcome Home Chest'],
  diamond: 200,
  power: 300,
  things: { [CHEST]: 3 },
};

const category = GiftPackCategory.DailyGiftPack;
const daily: Pack[] = [
  { id: 301, category, name: ['晨露篮', 'Morning Basket'], price: 1, label: '300', diamond: 50, gold: 150, power: 100 },
  {
    id: 302,
    category,
    name: ['下午茶篮', 'Teatime Basket'],
    price: 3,
    label: '300',
    diamond: 150,
    power: 300,
    things: { [CHEST]: 3 },
  },
  {
    id: 303,
    category,
    name: ['月光篮', 'Moonlight Basket'],
    price: 6,
    label: '350',
    diamond: 400,
    gold: 900,
    power: 700,
  },
];

/** in the order of the chapters; a pack can be bought several times */
const chapterHolds: (Holds & { price: number; label: string; times: number })[] = [
  { price: 6, label: '3', times: 2, diamond: 450, power: 500, gold: 450, things: { [CHEST]: 3 } },
  { price: 12, label: '2.5', times: 2, diamond: 1100, power: 1200, gold: 1200, things: { [CHEST]: 6, 801: 2 } },
  { price: 12, label: '2.5', times: 2, diamond: 1100, power: 1200, gold: 1200, things: { [CHEST]: 6, 801: 2 } },
  { price: 18, label: '2.5', times: 2, diamond: 1700, power: 1800, gold: 1800, things: { [CHEST]: 8, 802: 2 } },
  { price: 18, label: '2.5', times: 2, diamond: 1700, power: 1800, gold: 1800, things: { [CHEST]: 8, 802: 2 } },
  { price: 30, label: '2', times: 3, diamond: 4000, power: 4000, gold: 3000, things: { [CHEST]: 10, 803: 3 } },
];
const chapters = stages.flatMap(({ chapters }, i) =>
  chapters.map(({ name }, j) => ({ name, stage: i + 1, number: j + 1 })),
);
/** The pack of each chapter: its row in `ChapterGiftPack` is the gear by which the client knows the chapter. */
export const chapterPacks = chapters.map(({ name, stage, number }, i) => {
  const { times, ...holds } = chapterHolds[i]!;
  const names: Text = [`${name[0]}庆典礼包`, `${name[1]} Celebration Pack`];
  const offer: Pack = { ...holds, id: 701 + i, category: GiftPackCategory.UnitAwardPack, name: names };
  return { offer, id: offer.id, gear: i + 1, times, stage, chapter: number };
});

// ---- producers

/** the levels that call for an offer when they are merged, with what they cost */
const producerPrices: Record<number, number> = { 5: 3, 6: 6, 7: 12, 8: 18 };
const levels = Object.keys(producerPrices).map(Number);
export const producerLevels = { min: Math.min(...levels), max: Math.max(...levels) };
const FIRST_PRODUCER_PACK = 23_000;
export const producerPackOf = (thingId: number): number => FIRST_PRODUCER_PACK + thingId;

const producerPacks = producers.flatMap(({ id, power }): Pack[] => {
  const chain = chains.find(({ firstId, levels }) => id >= firstId && id < firstId + levels.length)!;
  const price = producerPrices[id - chain.firstId + 1];
  if (!power || !price) return [];
  const name = chain.levels[id - chain.firstId]!;
  const holds = { diamond: 50 * price, things: { [id]: 1 } };
  return [{ id: producerPackOf(id), category: GiftPackCategory.NormalGiftPack, name, price, label: '2.5', ...holds }];
});

// ---- all of them

export const offerPacks: readonly Pack[] = [
  ...shortages,
  welcome,
  ...daily,
  ...chapterPacks.map(({ offer }) => offer),
  ...producerPacks,
];
export const dailyPacks = daily.map(({ id }) => id);
/** by category, the packs of which one is offered after the other */
export const packsInTurn: Record<number, number[]> = {};
for (const { id, category } of shortages) packsInTurn[category] = [...(packsInTurn[category] ?? []), id];
