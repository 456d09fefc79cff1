import { expect, vi } from 'vitest';
import { seededRandom } from '../../../server/random.ts';
import { isFree } from '../../core/attention.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { Camera } from '../../engine/Camera.ts';
import { frame } from '../../engine/frame.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { BOARD_ID, PropertyType } from '../../net/schema/enums.ts';
import type { openSceneOf } from './openScene.ts';
import { move } from './randomMoves.ts';
import { reachedButtons } from './reachedButtons.ts';

/** how often the line breaks at a tap */
const CUTS = 0.01;
/** among how many buttons the one is sought that was tapped least, so that none is forgotten */
const CHOICE = 4;
/** pauses of up to 2 seconds in which nothing at all could be tapped */
const PATIENCE = 40;
/**
 * Errors of haste and of a broken line: a sale undone that never was, or confirmed twice, an advert claimed twice at once,
 * a look at the board while a gift flies there, a lost purchase, order or answer, an offer bought before the server heard
 * that it was seen.
 */
const EXPECTED =
  /recover sell thing is bad|CMD_CLAIM_ADVERT_AWARDS_RSP Code = 10096|CMD_ACTIVATE_GIFT_PACK_RSP Code = 10079|no GiftPackInfo|things not fit|unlock fail|order commit fail|fail\. (rsp: )?null|dress info fail|loadOrders error|loadOrderDataAsync fail|websocket error|it is gone/;
/** how the log shows what the program itself did wrong */
const FAULT = /Error => /;
/** seconds after which a line that is back has brought all that waited */
const CAUGHT_UP = 60;
const { Crystal, Diamond, Gold, Star } = PropertyType;

/** Somebody who taps whatever there is. */
export class Wanderer {
  private readonly random: () => number;
  private readonly taps = new Map<string, number>();
  private readonly trail: string[] = [];
  private idle = 0;
  /** until then requests may fail */
  private badUntil = 0;

  constructor(
    private readonly opened: Awaited<ReturnType<typeof openSceneOf>>,
    seed: number,
    /** what he does at the board in between */
    private readonly doAtBoard: () => unknown = () => move(opened.player, this.random),
  ) {
    this.random = seededRandom(seed);
  }
  private get popups() {
    return this.opened.game.popupManager!;
  }

  /** After some seconds the line goes away, and is back after some more. */
  loseLine(after: number, lasts: number): void {
    const { line, world } = this.opened.game;
    const lose = (isAway: boolean) => {
      line.refusing = isAway;
      if (isAway) line.cut();
    };
    world.after(after * 1000, () => lose(true));
    world.after((after + lasts) * 1000, () => lose(false));
    this.badUntil = world.now() + (after + lasts + CAUGHT_UP) * 1000;
  }

  /** Fails at the first error in the log, and when there is no way on. */
  async wander(seconds: number): Promise<void> {
    const { game, world } = this.opened;
    const end = frame.count + seconds * frame.rate; // some moves turn the clock forward
    while (frame.count < end) {
      const isOnBoard = game.dataManager.curView === E_curView.Merge && !this.popups.isAnyPopupExists();
      if (isOnBoard && this.random() < 0.5) await this.doAtBoard();
      else await this.tapSomething();
      if (this.random() < CUTS) game.line.cut();
      const isBad = world.now() < this.badUntil;
      const isFault = (text: string) => (isBad ? FAULT.test(text) : !EXPECTED.test(text));
      const errors = world.errors.filter((error) => isFault(String(error)));
      expect([errors, world.reloads, this.idle > PATIENCE], this.trail.slice(-20).join(' ')).toEqual([[], 0, false]);
      world.printed.length = 0; // hours of it fill the memory
    }
  }
  private async tapSomething(): Promise<void> {
    const { scene, world } = this.opened;
    const at = (node: Node) => Camera.of(node)!.toScreen(node.worldPosition);
    const there = reachedButtons(scene);
    this.idle = there.length ? 0 : this.idle + 1;
    if (this.idle) await vi.dynamicImportSettled(); // a view's files take real time, however busy the machine is
    const some = there.length
      ? Array.from({ length: CHOICE }, () => there[Math.floor(this.random() * there.length)]!)
      : [];
    const known = ({ node }: Button) => this.taps.get(this.nameOf(node)) ?? 0;
    const chosen = some.sort((a, b) => known(a) - known(b))[0];
    if (chosen) {
      const name = this.nameOf(chosen.node);
      this.taps.set(name, known(chosen) + 1);
      this.trail.push(name);
      await world.tap(at(chosen.node));
    }
    await world.pass(this.random() * 2);
  }
  private nameOf({ name }: Node): string {
    return `${this.popups.top?.id ?? this.opened.game.dataManager.curView}/${name}`;
  }

  /** Goes back to the board, closes all, and finds there what the server has. */
  async rest(): Promise<void> {
    const { game, player, world } = this.opened;
    const { account, dataManager, estateManager, eventMgr, moduleManager, propertyUI } = game;
    for (let quiet = 0, left = 100; quiet < 20 && left > 0; left--) {
      const isLed = this.popups.isPaused; // by a guide through several views, which has to end first
      if (isLed) await this.tapSomething();
      const waits = isLed || (await this.opened.tapAway());
      const isBack = dataManager.curView === E_curView.Merge; // over a broken line a way takes long
      quiet = waits || !isBack ? 0 : quiet + 1;
      if (!waits && !isBack) eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Merge);
      await world.pass(1);
    }
    await player.settle();
    const { cacheThings, gridsOnBoard } = dataManager.getBoardDataByID(BOARD_ID.MAIN)!;
    const { cells, gifts } = account.boards[BOARD_ID.MAIN]!;
    const currencies = [Gold, Diamond, Crystal, Star];
    const { UnitStates } = account.estate;
    expect(
      {
        view: dataManager.curView,
        board: gridsOnBoard.map(({ thing }) => thing?.id ?? 0),
        gifts: cacheThings,
        looks: UnitStates.map(({ UnitId }) => estateManager.getUnitStateById(UnitId)!.curSkinId),
        seen: UnitStates.map(
          ({ UnitId, CurSkinId }) => estateManager.loadedStageView?.getUnitById(UnitId)?.skinId ?? CurSkinId,
        ),
        isFree: isFree(), // or nothing would come by itself any more
        // a guest whose things are there can be served, and no other one
        unserved: moduleManager.orderModule.orders.flatMap(({ chainID, complete, linkNode }) =>
          linkNode!.commit.node.active === complete ? [] : chainID,
        ),
        wallet: currencies.map((type) => dataManager.property.getProperty(type)),
        counters: propertyUI!.counters.map(({ number }) => number.shown),
      },
      this.trail.slice(-40).join(' '),
    ).toEqual({
      view: E_curView.Merge,
      board: cells.map(({ Item }) => Item?.Id ?? 0),
      gifts,
      looks: UnitStates.map(({ CurSkinId }) => CurSkinId),
      seen: UnitStates.map(({ CurSkinId }) => CurSkinId),
      isFree: true,
      unserved: [],
      wallet: currencies.map((type) => account.wallet[type]),
      counters: propertyUI!.counters.map(({ type }) => account.wallet[type]),
    });
  }
}
