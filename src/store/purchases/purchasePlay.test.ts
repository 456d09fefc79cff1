import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { GameServer } from '../../../server/GameServer.ts';
import { deliveries } from '../../../server/purchases/deliveries.ts';
import { seededRandom } from '../../../server/random.ts';
import { openPayments } from '../../app/testing/openPayments.ts';
import { openSceneOf } from '../../app/testing/openScene.ts';
import { seeds } from '../../app/testing/seeds.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { Gift } from '../../board/gifts/Gift.ts';
import { GiftControl } from '../../board/gifts/GiftControl.ts';
import { PopupId } from '../../core/PopupId.ts';
import { platform } from '../../engine/platform.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { ORDER_STATUS, PayScene, PropertyType } from '../../net/schema/enums.ts';
import type { TipsPop } from '../../ui/popups/TipsPop.ts';
import { EffectLayer } from '../../wallet/EffectLayer.ts';

const PURCHASES = import.meta.env.LONG ? 200 : 15;
const GAMES = import.meta.env.LONG ? 5 : 1;
const FAULTS = ['drop', 'cut', 'repeat', 'hold', 'refuse', 'reload'] as const;
/** the requests of a purchase; their answers and the push follow from them */
const REQUESTS = [
  CMD.CMD_CHECK_GOODS_INFO_REQ,
  CMD.CMD_CHECK_PAY_RESULT_REQ,
  CMD.CMD_PAY_RESULT_CONFIRM_REQ,
  CMD.CMD_GET_NOT_CONFIRM_ORDERS_REQ,
];
const FRAMES = [...REQUESTS, ...REQUESTS.map((request) => request + 1), CMD.CMD_PAY_RESULT_NOTIFY];

/** it brings diamonds and a thing */
const PACK = 2401;
const rules = deliveries[PACK]!;
beforeAll(() => {
  deliveries[PACK] = {}; // it can be bought on any day
});
afterAll(() => {
  deliveries[PACK] = rules;
});

/** Buys again and again while the line fails at one point of each exchange, and tells what both sides have in the end. */
async function play(seed: number) {
  const random = seededRandom(seed * 7919);
  const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)]!;
  const shown = vi.spyOn(EffectLayer.prototype, 'playCommonReward');
  let earlier = 0; // the time of the runs before this one
  const server = new GameServer({ now: () => earlier + platform.now(), seed });
  const paid = new Set<string>();
  const http = server.http.bind(server);
  server.http = async (request) => {
    const { OrderId, IsPaid } = request.url.includes('/pay/') ? JSON.parse(request.body!) : { IsPaid: false };
    if (IsPaid) paid.add(OrderId);
    return http(request);
  };

  const enter = async () => {
    const game = await startGame({ server, breaks: seed + earlier });
    openPayments(game, () => (random() < 0.15 ? 'cancel' : 'pay'));
    const start = platform.now();
    return { ...(await openSceneOf(game, PopupId.REFRESH_CONFIRM, PopupId.MAIL)), start };
  };
  let scene = await enter();
  let listed = 0;

  /** The player goes on, whatever comes up. */
  const live = async (seconds: number) => {
    const { game, world } = scene;
    for (let i = 0; i < seconds; i++) {
      await world.pass(1);
      if (game.effectLayer!.inPlayingRewardAni) await world.tap({ x: 405, y: 1200 });
      const question = game.popupManager!.getExistsPopup(PopupId.REFRESH_CONFIRM);
      if (question?.popup && !question.isBusy) {
        listed++;
        (question.popup as TipsPop).oneBtn.node.emit('click');
        await world.pass(1);
      }
      if (game.popupManager!.isPopupExists(PopupId.MAIL)) game.popupManager!.closeById(PopupId.MAIL);
    }
  };
  const fail = async () => {
    const { line } = scene.game;
    const [fault, frame, seconds] = [pick(FAULTS), pick(FRAMES), 1 + random() * 12];
    const later = (run: () => void) => scene.world.after(seconds * 1000, run);
    line.fate = ({ Head }) => {
      if (Head!.Cmd !== frame) return 'pass';
      line.fate = () => 'pass';
      if (fault === 'hold') {
        line.hold();
        later(() => line.release());
      }
      if (fault === 'refuse') {
        line.refusing = true;
        later(() => {
          line.refusing = false;
        });
      }
      return fault === 'refuse' ? 'cut' : fault === 'hold' || fault === 'reload' ? 'pass' : fault;
    };
    if (fault !== 'reload') return;
    await live(Math.floor(random() * 4));
    earlier += platform.now() - scene.start;
    scene = await enter();
  };

  for (let i = 0; i < PURCHASES; i++) {
    scene.game.storeModule.buyGiftPack(PACK, 'a pack', PayScene.PaySceneBannerGift);
    await fail();
    await live(Math.floor(random() * 16));
  }
  scene.game.line.fate = () => 'pass';
  await live(60);

  const { account, dataManager, effectLayer, giftPackManager } = scene.game;
  const { gold, thing } = giftPackManager.get(PACK)!.attr;
  const { gifts } = account.boards[0]!;
  const open = account.payOrders.filter(({ status }) => status === ORDER_STATUS.ORDER_DELIVERED).length;
  const told = shown.mock.calls.length;
  shown.mockRestore();
  return {
    paid: paid.size,
    delivered: account.packsBought[PACK]!.count,
    diamonds: [account.wallet[PropertyType.Diamond], dataManager.property.diamond].map((all) => (all! - 50) / gold!),
    gifts: [gifts, dataManager.getBoardDataByID(0)!.cacheThings].map((all) => all.length / thing.length),
    cards: scene.scene.findComponent(Gift)!.node.findComponents(GiftControl).length,
    left: [open, effectLayer!.inPlayingRewardAni],
    hidden: Math.max(0, paid.size - told - listed),
    shownTwice: Math.max(0, told - paid.size),
  };
}

test('each paid purchase is delivered and shown once, wherever the exchange fails', async () => {
  for (const seed of seeds(GAMES)) {
    const result = await play(seed);
    const all = result.paid;
    expect({ seed, ...result }).toEqual({
      seed,
      paid: all,
      delivered: all,
      diamonds: [all, all],
      gifts: [all, all],
      cards: 3,
      left: [0, false],
      hidden: 0,
      shownTwice: 0,
    });
    expect(all).toBeGreaterThan(PURCHASES / 2);
  }
});
