/*
 * Checks card boxes from both ends: the odds over many draws, and what a few boxes bring to an
 * account and let it claim. The first test calls openBox directly and stores no cards; the second
 * goes through pay and the claim request.
 */
import { expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { CardRewardType, PropertyType, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { CardWeightShow } from '../content/collections/CardWeightShow.ts';
import { cardBox } from '../content/collections/cards.ts';
import { findRow } from '../content/findRow.ts';
import { GameServer } from '../GameServer.ts';
import { Player } from '../testing/Player.ts';
import { pay } from '../wallet/pay.ts';
import { amount } from '../wallet/wallet.ts';
import { openBox } from './boxes.ts';

const { UniPropTypeCard } = UniPropType;

test('100,000 boxes hold cards with the odds that their popup shows', () => {
  const account = new GameServer().accounts.ofPlayer('somebody');
  account.estate.CurStageId = 4; // all groups are open
  for (const { ID, Num, Weights } of CardWeightShow) {
    // Index 0 counts the cards with one star, index 4 those with five.
    const stars = [0, 0, 0, 0, 0];
    for (let box = 0; box < 25_000; box++) {
      // A box also yields itself and stars for first copies, which must not be counted as cards.
      const cards = openBox(account, cardBox(ID!)).filter(({ Type }) => Type === UniPropTypeCard);
      for (const card of cards) stars[findRow('Card', card.ID!)!.Star! - 1]!++;
    }
    expect(stars.reduce((sum, count) => sum + count)).toBe(25_000 * Num!);
    const percents = stars.map((count) => (100 * count) / (25_000 * Num!));
    // Chance is allowed 0.7 percentage points: a shown 20 passes with 20.6 but not with 20.8.
    for (const [i, percent] of percents.entries()) expect(Math.abs(percent - Weights![i]!)).toBeLessThan(0.7);
  }
});

test("a card's first copy brings a star, its reward is paid once, and a group only when it is complete", async () => {
  const server = new GameServer();
  const player = await Player.logIn(server);
  const account = server.accounts.ofPlayer('somebody');
  const boxes = [cardBox(4, 2), cardBox(1)];
  const { CurrProps, RewardProps } = pay(account, boxes);
  const cards = RewardProps.filter(({ Type }) => Type === UniPropTypeCard);
  const kinds = new Set(cards.map(({ ID }) => ID));
  // Two boxes of one kind and one of another hold 12 cards. The account had no stars, so their
  // number equals that of the different cards.
  expect([cards.length, amount(account, PropertyType.Star)]).toEqual([12, kinds.size]);
  for (const { ID, Num } of CurrProps.filter(({ Type }) => Type === UniPropTypeCard))
    expect(Num).toBe(cards.filter((card) => card.ID === ID).length);

  const claim = (Type: CardRewardType, Index: number) => player.ask(CMD.CMD_CARD_CLAIM_REWARD_REQ, { Type, Index });
  const [card] = kinds;
  const first = await claim(CardRewardType.CardRewardTypeCard, card!);
  // Copied, because the wallet object itself may change with the second claim.
  const wallet = { ...account.wallet };
  expect(await claim(CardRewardType.CardRewardTypeCard, card!)).toMatchObject({ RewardProps: first.RewardProps });
  expect(account.wallet).toEqual(wallet);
  expect((await claim(CardRewardType.CardRewardTypeCard, 999)).Code).toBe(errcode.ERR_BAD_REQUEST);

  const group = () => claim(CardRewardType.CardRewardTypeGroup, 1);
  expect((await group()).Code).toBe(errcode.ERR_CARD_GROUP_NOT_COMPLETED);
  // Gives exactly one copy of each card in the group, which completes it.
  account.goods[UniPropTypeCard] = Object.fromEntries(findRow('CardGroup', 1)!.Cards!.map((id) => [id, 1]));
  // The second claim must succeed as well; a reply without a Code counts as 0.
  expect([(await group()).RewardProps.length, (await group()).Code ?? 0]).toEqual([1, 0]);
});
