import { beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { FRIENDS_BOXES_A_DAY } from '../content/activities/blindBoxes.ts';
import { opensAt } from '../content/opensAt.ts';
import { GameServer } from '../GameServer.ts';
import { passTutorial } from '../guides/guides.ts';
import { Player } from '../testing/Player.ts';

const HOUR = 3_600_000;
let now: number;
let server: GameServer;
beforeEach(() => {
  now = new Date(2026, 4, 1, 9).getTime();
  server = new GameServer({ now: () => now });
});

async function enter(openId: string) {
  const account = passTutorial(server.accounts.ofPlayer(openId));
  account.wallet[PropertyType.Star] = 50;
  const player = await Player.logIn(server, openId);
  const of = (friend?: { uid: string }) => (friend ? { UID: friend.uid, LinkTS: Math.floor(now / 1000) } : {});
  return {
    uid: account.uid,
    account,
    info: (friend?: { uid: string }) => player.ask(CMD.CMD_GET_USER_BLIND_BOX_INFO_REQ, of(friend)),
    open: (BoxID: number, friend?: { uid: string }) => player.ask(CMD.CMD_OPEN_BLIND_BOX_REQ, { BoxID, ...of(friend) }),
    claim: async (Step: number) => (await player.ask(CMD.CMD_CLAIM_BLIND_BOX_STEP_AWARD_REQ, { Step })).Code,
    ask: player.ask.bind(player),
  };
}
const openOf = ({ BoxStatus }: { BoxStatus: object }) => Object.keys(BoxStatus).map(Number);

test('one opens a box a day, friends come every two hours, and each step is paid once', async () => {
  const ann = await enter('ann');
  expect(await ann.info()).toMatchObject({
    IsSelf: true,
    IsNew: true,
    BoxStatus: {},
    StepAwardStatus: Array(3).fill(false),
  });
  const { Code, RewardProps } = await ann.open(3);
  expect([Code, (await ann.open(4)).Code, await ann.claim(1)]).toEqual([
    0,
    errcode.ERR_BLIND_BOX_OTHER_OPENED,
    errcode.ERR_BAD_REQUEST,
  ]);
  const seen = [3];
  for (let opened = 2; opened <= 6; opened++) {
    now += 2 * HOUR;
    const open = openOf(await ann.info());
    expect([open.length, open]).toEqual([opened, expect.arrayContaining(seen)]);
    seen.push(...open.filter((box) => !seen.includes(box)));
  }
  const { SelfOpenIDs, BoxAwards } = await ann.info();
  expect([SelfOpenIDs, [BoxAwards[3]]]).toEqual([[3], RewardProps]);
  expect([await ann.claim(3), await ann.claim(3), await ann.claim(4)]).toEqual([
    0,
    errcode.ERR_BAD_REQUEST,
    errcode.ERR_BAD_REQUEST,
  ]);

  await ann.ask(CMD.CMD_BLIND_BOX_REPORT_REQ);
  expect(await ann.info()).toMatchObject({ IsNew: false, RefreshTime: new Date(2026, 4, 2).getTime() / 1000 });
  now += 10 * HOUR;
  expect(await ann.info()).toMatchObject({
    IsNew: true,
    BoxStatus: {},
    SelfOpenIDs: [],
    StepAwardStatus: [false, false, false],
  });
});

test("players open each other's boxes, also after a restart, and a link is good for its day", async () => {
  const ann = await enter('ann');
  const ben = await enter('ben');
  expect((await ann.open(0)).Code).toBe(0);
  expect(openOf(await ben.info(ann))).toEqual([0]);
  expect((await ben.open(0, ann)).Code).toBe(errcode.ERR_BLIND_BOX_ALREADY_OPENED);
  expect((await ben.open(5, ann)).Code).toBe(0);
  expect((await ben.open(4, ann)).Code).toBe(errcode.ERR_BLIND_BOX_OTHER_OPENED);
  expect(openOf(await ann.info())).toEqual([0, 5]);
  expect(await ben.info(ann)).toMatchObject({ IsSelf: false, SelfOpenIDs: [5], OpenBoxCnt: 1 });

  const old = { UID: ann.uid, LinkTS: now / 1000 - 86_400 };
  expect((await ben.ask(CMD.CMD_GET_USER_BLIND_BOX_INFO_REQ, old)).Code).toBe(errcode.ERR_BLIND_BOX_LINK_EXPIRED);
  expect((await ben.open(9, ann)).Code).toBe(errcode.ERR_BAD_REQUEST);
});

test("a link names a friend by his number, and the player's own boxes come with the stars that open them", async () => {
  const ann = await enter('ann');
  for (const uid of ['__proto__', 'constructor', '9001 ', '-1'])
    expect([(await ann.info({ uid })).Code, (await ann.open(0, { uid })).Code]).toEqual(
      Array(2).fill(errcode.ERR_BAD_REQUEST),
    );
  ann.account.wallet[PropertyType.Star] = opensAt.blindBox - 1;
  expect(await ann.info()).toMatchObject({ Code: 0, OpenStar: opensAt.blindBox, IsSelf: false });
  ann.account.wallet[PropertyType.Star] = opensAt.blindBox;
  expect(await ann.info()).toMatchObject({ Code: 0, IsSelf: true });
});

test('made-up friends have boxes too, and only a few friends may be helped on one day', async () => {
  now += 4 * HOUR;
  const ann = await enter('ann');
  for (let i = 0; i <= FRIENDS_BOXES_A_DAY; i++) {
    const friend = { uid: `${9000 + i}` };
    const before = openOf(await ann.info(friend));
    const box = [0, 1, 2, 3, 4, 5].find((id) => !before.includes(id))!;
    const { Code } = await ann.open(box, friend);
    expect(Code).toBe(i < FRIENDS_BOXES_A_DAY ? 0 : errcode.ERR_BLIND_BOX_REACH_DAILY_LIMIT);
    const after = await ann.info(friend);
    expect(openOf(after).sort()).toEqual((Code ? before : [...before, box]).sort());
  }
});
