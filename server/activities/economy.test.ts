import { expect, test } from 'vitest';
import { ITEM_USAGE } from '../../src/net/schema/configEnums.ts';
import { GoodsType, PropertyType, UniPropActType, UniPropType } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import { bingoLevels, cellPrizes, linePrizes } from '../content/activities/bingo.ts';
import { makeupLevels, makeupTerms } from '../content/activities/makeup.ts';
import { memorialSteps } from '../content/activities/memorial.ts';
import { passLevels, passTerms } from '../content/activities/pass.ts';
import { TAPS_A_COIN, tasks, treasureSteps } from '../content/activities/treasure.ts';
import { treasureGoods } from '../content/activities/treasureGoods.ts';
import { ALL, DIAMONDS_A_DRAW, prizeGroups } from '../content/activities/treasurePrizes.ts';
import { Category } from '../content/board/Category.ts';
import { chains } from '../content/board/chains.ts';
import { producers } from '../content/board/producers.ts';
import { findRow } from '../content/findRow.ts';
import { shops } from '../shelves/shops.ts';
import type { Step } from './ladder.ts';

type Prop = Partial<UniProp>;
/** something that can be earned and spent, and what using a thing brings of it */
interface Currency {
  type: UniPropType;
  id: number;
  usage: ITEM_USAGE;
}
const property = (id: PropertyType, usage: ITEM_USAGE) => ({ type: UniPropType.UniPropTypeProperty, id, usage });
const gold = property(PropertyType.Gold, ITEM_USAGE.ITEM_USAGE_GOLD_UP);
const diamonds = property(PropertyType.Diamond, ITEM_USAGE.ITEM_USAGE_DIAMOND_UP);
const fairScore = {
  type: UniPropType.UniPropTypeAct,
  id: UniPropActType.UniPropActTypeBoard1Score,
  usage: ITEM_USAGE.ITEM_USAGE_SCORE_UP,
};

/** What a thing brings at best: used, sold, opened, or merged with more of its kind first. */
function worth(kind: number, currency: Currency): number {
  const row = findRow('Thing', kind)!;
  const used = findRow('Item', kind)?.Usage?.find(({ Effects }) => Effects === currency.usage)?.Param ?? 0;
  const sold = currency === gold ? (row.Price ?? 0) : 0;
  const producer = producers.find(({ id, usedUp }) => id === kind && usedUp)?.passive;
  const products = Object.entries(producer?.products ?? {});
  const weights = products.reduce((sum, [, weight]) => sum + weight, 0);
  const opened = products.reduce((sum, [id, weight]) => sum + (weight / weights) * worth(Number(id), currency), 0);
  const untied = findRow('Unlock', kind)?.Turnto;
  const chain = chains.find(({ firstId, levels }) => kind >= firstId && kind < firstId + levels.length)!;
  const isLast = kind === chain.firstId + chain.levels.length - 1;
  const next = isLast ? continuation(chain.category) : kind + 1;
  return Math.max(
    ...[used, sold, (producer?.full ?? 0) * opened],
    ...[untied ? worth(untied, currency) : 0, next ? worth(next, currency) / 2 : 0],
  );
}
function continuation(category: number): number | undefined {
  const next = Category.find((row) => row.Category === category)?.Change;
  return next ? chains.find((chain) => chain.category === next)?.firstId : undefined;
}
const brings = (props: readonly Prop[], currency: Currency) =>
  props.reduce((sum, { Type, ID, Num }) => {
    if (Type === UniPropType.UniPropTypeThing) return sum + Num! * worth(ID!, currency);
    return Type === currency.type && ID === currency.id ? sum + Num! : sum;
  }, 0);

/** What is paid, and what one gets for it on average. An event adds its levels and draws; shops are all here. */
type Deal = [name: string, cost: number, currency: Currency, gets: readonly Prop[]];
const levels = (name: string, currency: Currency, steps: readonly Step[]): Deal[] =>
  steps.map(({ score, rewards }, i) => [`${name} ${i + 1}`, score - (steps[i - 1]?.score ?? 0), currency, rewards]);
const spent: Record<number, Currency> = { [GoodsType.GoodsTypeGold]: gold, [GoodsType.GoodsTypeDiamond]: diamonds };

/** what a number of tickets of the treasure hunt draw on average */
const drawn = (count: number): Prop[] =>
  prizeGroups.flatMap(({ share, prizes }) =>
    prizes.map((prize) => ({ ...prize, Num: (count * prize.Num! * share) / ALL / prizes.length })),
  );
const isTicket = ({ Type, ID }: Prop) =>
  Type === UniPropType.UniPropTypeAct && ID === UniPropActType.UniPropActTypeTreasureLottery;
const withDraws = (props: readonly Prop[]) => props.flatMap((prop) => (isTicket(prop) ? drawn(prop.Num!) : [prop]));
/** the most that a task brings for each order coin */
const POINTS_A_COIN = 3;
const coinPrice = (currency: Currency) =>
  Math.min(
    ...treasureGoods.flatMap(({ gain, price, props: [prop] = [] }) =>
      spent[gain] === currency && prop && !isTicket(prop) ? price! / prop.Num! : [],
    ),
  );

const deals: Deal[] = [
  ...shops.flatMap(({ goods }) =>
    goods.flatMap(({ id, gain, price, props = [] }): Deal[] =>
      spent[gain] ? [[`good ${id}`, price!, spent[gain], props]] : [],
    ),
  ),
  ...levels('level of the fair', fairScore, memorialSteps),
  [
    'tickets for all levels of the bingo',
    bingoLevels(false, 0).at(-1)![0] * 12,
    diamonds,
    [
      ...[0, 1, 2].flatMap((card) => [...cellPrizes(card), ...linePrizes(card)]),
      ...bingoLevels(false, 0).map(([, reward]) => reward),
    ],
  ],
  ['a draw from the treasure chest', DIAMONDS_A_DRAW, diamonds, drawn(1)],
  ...[gold, diamonds].flatMap((currency) => [
    ...tasks.map(({ taps, pays }, i): Deal => {
      const coins = Math.max(1, taps[0] / TAPS_A_COIN);
      return [`task ${i + 1} of the treasure hunt`, coins * coinPrice(currency), currency, withDraws(pays)];
    }),
    ...treasureSteps.map(({ score, rewards }, i): Deal => {
      const coins = (score - (treasureSteps[i - 1]?.score ?? 0)) / POINTS_A_COIN;
      return [`step ${i + 1} of the climb`, coins * coinPrice(currency), currency, withDraws(rewards)];
    }),
  ]),
  [
    'all levels of the season',
    passTerms.levels * passTerms.diamondsALevel,
    diamonds,
    passLevels.flatMap((level) => [level.free, ...level.paid]),
  ],
  [
    'all levels of the makeup pass',
    makeupLevels.length * makeupTerms.diamondsALevel,
    diamonds,
    makeupLevels.flatMap(({ rewards }) => rewards),
  ],
];

test('no level, draw or shop returns as much of its own currency as it costs', () => {
  const returned = deals.map(([name, cost, currency, gets]) => [name, cost, brings(gets, currency)] as const);
  expect(returned.filter(([, cost, back]) => back >= cost)).toEqual([]);
  expect(returned.some(([, , back]) => back > 0)).toBe(true); // what things are worth is seen
});
