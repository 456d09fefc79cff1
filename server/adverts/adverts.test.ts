import { afterEach, beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { AdvertType, LimitedSaleRefreshType, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { AdvertDataItem, AdvertMiscConfig } from '../../src/net/schema/gen/gamesrv.ts';
import { advertMisc, adverts } from '../content/store/adverts.ts';
import { GameServer } from '../GameServer.ts';
import { passTutorial } from '../guides/guides.ts';
import { Player } from '../testing/Player.ts';

const { AdvertTypeBubbleThing, AdvertTypeCoolDown, AdvertTypeDailyGold, AdvertTypeLimitedSale, AdvertTypeUnlockThing } =
  AdvertType;
const refused = errcode.ERR_ADVERT_OUT_OF_LIMLIT;

let ceilings: AdvertMiscConfig;
beforeEach(() => {
  ceilings = { ...advertMisc };
});
afterEach(() => {
  Object.assign(advertMisc, ceilings);
});

test.each([
  ['50', 50, [0, refused, 0, refused, 0, refused, 0]],
  ['none', -1, [refused, refused, refused, refused, 0, 0, 0]],
])('with a ceiling of %s adverts open and speed up things on the board up to it', async (_, ceiling, codes) => {
  Object.assign(advertMisc, { BubbleValueCeiling: ceiling, UnlockValueCeiling: ceiling, CoolDownCeiling: ceiling });
  const player = await Player.logIn(new GameServer({ now: () => Date.UTC(2026, 0, 5) }));
  const claim = async (type: AdvertType, worth = {}) =>
    (await player.ask(CMD.CMD_CLAIM_ADVERT_AWARDS_REQ, { Types: [type], ...worth })).Code;
  expect([
    await claim(AdvertTypeBubbleThing, { BubbleValue: 50 }),
    await claim(AdvertTypeBubbleThing, { BubbleValue: 51 }),
    await claim(AdvertTypeUnlockThing, { UnlockValue: 50 }),
    await claim(AdvertTypeUnlockThing, { UnlockValue: 51 }),
    await claim(AdvertTypeCoolDown, { CoolDownSec: 50 }),
    await claim(AdvertTypeCoolDown, { CoolDownSec: 51 }),
    await claim(AdvertTypeDailyGold),
  ]).toEqual(codes);
});

test('what an advert was watched for and never came, as the game was closed, can be had for a ticket', async () => {
  const server = new GameServer({ now: () => Date.UTC(2026, 0, 5) });
  const start = async () => {
    const player = await Player.logIn(server);
    const { Data } = await player.ask(CMD.CMD_GET_ADVERT_DATA_REQ);
    const claimed = Data.flatMap(({ Type, ClaimedTimes }: AdvertDataItem) => (ClaimedTimes ? Type : []));
    return { player, claimed, tickets: server.accounts.ofPlayer('somebody').wallet[PropertyType.AdvertTicket] };
  };
  passTutorial(server.accounts.ofPlayer('somebody'));
  const { player } = await start();
  for (const { type } of adverts) await player.ask(CMD.CMD_CLAIM_ADVERT_AWARDS_REQ, { Types: [type] });
  await player.ask(CMD.CMD_REFRESH_LIMITED_SALE_REQ, { Type: LimitedSaleRefreshType.LimitedSaleRefreshTypeAD });
  const came = adverts.flatMap(({ type, Prop, Thing }) =>
    Prop || Thing || type === AdvertTypeLimitedSale ? type : [],
  );
  for (let starts = 0; starts < 2; starts++) expect(await start()).toMatchObject({ claimed: came, tickets: 7 });
});
