import { expect, test } from 'vitest';
import { EVT } from '../core/EVT.ts';
import { frame } from '../engine/frame.ts';
import { CMD } from '../net/schema/CMD.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { views } from './assetLists.ts';
import { HintFollower } from './testing/HintFollower.ts';
import { HUT, MAILBOX, POCKET } from './testing/kinds.ts';
import { openScene, openSceneOf } from './testing/openScene.ts';
import { startGame } from './testing/startGame.ts';

/** how long somebody does nothing but what the hints say, how many orders he hands in at least, and in which games */
const [MINUTES, LEAST, SEEDS] = import.meta.env.LONG ? [30, 20, [1, 2, 3, 4, 5]] : [15, 14, [1]];

const GUESTS = 40;
/** seconds until the next guest stands there, and until a hint has moved the bar for whoever does nothing */
const NEXT = 2;
const HINTED = 2.3;
const [PENS, GREENS] = [200, 300];

test.each([12, 20, 25, 40])(
  'at %i frames a second guests count all there is and stand in their places, whether one taps on or watches',
  async (rate) => {
    const { game, player, tap, world } = await openScene();
    const { account, eventMgr, moduleManager } = game;
    const { ctrl: bar, orders } = moduleManager.orderModule;
    frame.rate = rate;
    account.orderPlaces = { 100: 2 };
    account.wallet[PropertyType.Star] = 40; // more guests than the bar shows at once
    const lay = (kinds: readonly number[]) =>
      player.arrange({ ...[MAILBOX, HUT, 135, 155, ...kinds], 61: { Id: POCKET, Content_1: 60 } });
    await lay([]);
    eventMgr.emit(EVT.ESTATE_STAR_GROW_COMPLETE, { from: 0, to: 0 });
    await world.until(() => orders.length > 4);

    for (let i = 0; i < GUESTS; i++) {
      account.wallet[PropertyType.Power] = 100;
      const guest = orders.find(({ chainID }) => chainID === (i % 4 < 2 ? PENS : GREENS))!;
      await lay(guest.orderAttr!.orders.flatMap(({ id, count }) => Array<number>(count).fill(id)));
      await world.until(() => guest.linkNode!.commit.node.active);
      await tap(guest.linkNode!.commit.node);
      const end = world.now() + NEXT * 1000;
      while (world.now() < end) await (i % 2 ? tap(player.board.gridsOnBoard[61]!.gridCtrl!) : world.frames(1));
      await world.pass(HINTED);

      const kinds = player.board.gridsOnBoard.map(({ thing }) => thing?.id);
      const duties = orders.flatMap(({ orderAttr, linkNode_E }) =>
        orderAttr!.orders.map(({ id }, j) => ({ id, counted: linkNode_E[j]!.has.length })),
      );
      const there = duties.map(({ id }) => ({ id, counted: kinds.filter((kind) => kind === id).length }));
      const first = bar!.node.children.find(({ active }) => active)!;
      expect([duties, bar!.scroll.offset.x, first.children[0]!.active], `guest ${i}`).toEqual([there, 0, true]);
    }
    expect(world.errors).toEqual([]);
  },
);

test.each(SEEDS)(
  `somebody who does nothing but what the hints say hands in ${LEAST} orders in ${MINUTES} minutes and isn't stuck then (%i)`,
  async (seed) => {
    const inEstate = Object.keys(views).filter((id) => !/^(app|devtools)\//.test(id));
    const opened = await openSceneOf(await startGame({ seed }), 'app/scenes/estate_ui', ...inEstate);
    const { account, networkManager } = opened.game;
    account.wallet[PropertyType.Power] = 1000; // where to get more is another lesson
    networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
    frame.rate = 10;
    const follower = new HintFollower(opened);
    await follower.playFor(MINUTES);
    expect(follower.handedIn).toBeGreaterThanOrEqual(LEAST);
    expect(opened.world.now() - follower.hintedAt).toBeLessThan(60_000); // there's still something to do
    expect(opened.world.errors).toEqual([]);
  },
);
