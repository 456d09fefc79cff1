import { expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { GalleryRewardType, PropertyType, ThingManualUnlockStatus } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { chains } from '../content/board/chains.ts';
import { galleryGroups } from '../content/collections/galleryGroups.ts';
import { opensAt } from '../content/opensAt.ts';
import { GameServer } from '../GameServer.ts';
import { Player } from '../testing/Player.ts';
import { amount } from '../wallet/wallet.ts';

const { GalleryRewardTypeThing, GalleryRewardTypeCategory, GalleryRewardTypeTotal } = GalleryRewardType;
const { Star, Diamond } = PropertyType;
const { Show, Unlocked } = ThingManualUnlockStatus;

test('every category hangs in one group of its board', () => {
  const listed = galleryGroups.flatMap(({ categories }) => categories);
  expect(listed.sort((a, b) => a - b)).toEqual(chains.map(({ category }) => category).sort((a, b) => a - b));
});

test('kinds, groups and titles pay once, and only for what is collected', async () => {
  const server = new GameServer();
  const player = await Player.logIn(server);
  const account = server.accounts.ofPlayer('somebody');
  const claim = async (Type: GalleryRewardType, Index: number) =>
    (await player.ask(CMD.CMD_GALLERY_CLAIM_REWARD_REQ, { Type, Index })) as { Code?: number; RewardProps: unknown[] };
  const refused = { Code: errcode.ERR_BAD_REQUEST };
  const status = () => player.ask(CMD.CMD_GALLERY_GET_STATUS_REQ);

  account.manual = { 31: Unlocked, 32: Show };
  expect([(await status()).IsOpen, await claim(GalleryRewardTypeThing, 31)]).toMatchObject([false, refused]);
  account.wallet[Star] = opensAt.gallery;
  const diamonds = amount(account, Diamond);
  const first = await claim(GalleryRewardTypeThing, 31);
  // whoever missed the reply asks again, and is not paid again
  expect((await claim(GalleryRewardTypeThing, 31)).RewardProps).toEqual(first.RewardProps);
  expect(amount(account, Diamond)).toBe(diamonds + 1);
  for (const [type, index] of [
    [GalleryRewardTypeThing, 32],
    [GalleryRewardTypeThing, 9999],
    [GalleryRewardTypeCategory, 3],
    [GalleryRewardTypeTotal, 1],
    [GalleryRewardTypeTotal, 4],
    [GalleryRewardType.GalleryRewardTypeNone, 1],
  ] as const)
    expect(await claim(type, index)).toMatchObject(refused);

  // the study, and enough for the first title; what hangs on the boards of events doesn't count for one
  const kinds = chains
    .filter(({ isOfEvent }) => isOfEvent)
    .flatMap(({ firstId, levels }) => levels.map((_, i) => firstId + i));
  for (const kind of kinds) account.manual[kind] = Unlocked;
  expect(await claim(GalleryRewardTypeTotal, 1)).toMatchObject(refused);
  for (let kind = 1; kind <= 145; kind++) account.manual[kind] = Unlocked;
  await claim(GalleryRewardTypeCategory, 3);
  await claim(GalleryRewardTypeTotal, 1);
  expect(amount(account, Star)).toBe(opensAt.gallery + 4);
  expect(await status()).toMatchObject({
    IsOpen: true,
    UnlockStar: opensAt.gallery,
    ThingClaimed: { 31: true },
    CategoryClaimed: { 3: true },
    TotalClaimed: { 1: true },
  });
});
