import { boardOf } from '../../../server/board/boards.ts';
import { emptyCell, place } from '../../../server/board/cells.ts';
import { lift, type Place, release, tap } from '../../board/actions/drag.ts';
import { _outOfBag } from '../../board/actions/dropActions.ts';
import { PROD_TYPE } from '../../board/producer/PROD_TYPE.ts';
import type { Thing } from '../../board/Thing.ts';
import { EVT } from '../../core/EVT.ts';
import type { RequestQueue } from '../../net/RequestQueue.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, THING_STATUS } from '../../net/schema/enums.ts';
import type { thing as WireThing } from '../../net/schema/gen/gamesrv.ts';
import { startGame, type TestGame } from './startGame.ts';

/** The unique ids of arranged things begin here. */
const FIRST_ID = 1000;
/** Longer than any flight on a board. */
const LANDED = 0.5;
/** Longer than any request waits for its answer and the board that is fetched when none came. */
const REQUEST_OVER = 18;

/** Plays a board without a screen, in cells. Each move ends when all things have landed, unless the pace is faster. */
export class BoardPlayer {
  /** the seconds that a dragged thing is held, and those that a move takes after that */
  pace = () => ({ held: 0, taken: LANDED });

  constructor(
    readonly game: TestGame,
    private readonly boardId = BOARD_ID.MAIN,
  ) {}

  get board() {
    return this.game.dataManager.getBoardDataByID(this.boardId)!;
  }
  thing(cell: number): Thing | null {
    return this.board.gridsOnBoard[cell]?.thing ?? null;
  }
  /** the kind on a cell, 0 for none */
  kind(cell: number): number {
    return this.thing(cell)?.id ?? 0;
  }
  kinds(...cells: number[]): number[] {
    return cells.map((cell) => this.kind(cell));
  }
  kindsAtServer(...cells: number[]): number[] {
    const board = boardOf(this.game.account, this.boardId);
    return cells.map((cell) => board.cells[cell]?.Item?.Id ?? 0);
  }
  /** Goes to another board. */
  visit(boardId: BOARD_ID): BoardPlayer {
    this.game.dataManager.curBoardViewID = boardId;
    return new BoardPlayer(this.game, boardId);
  }

  /** Has the server hold nothing but some things on the board, and fetches it. */
  async arrange(things: { [cell: number]: number | (Partial<WireThing> & { Id: number }) }): Promise<void> {
    const { account, networkManager, syncManager, world } = this.game;
    syncManager.sendAll();
    await world.frames(2);
    const server = boardOf(account, this.boardId);
    server.cells = server.cells.map((_, cell) => {
      const given = things[cell];
      if (!given) return emptyCell();
      const { Id, ...rest } = typeof given === 'number' ? { Id: given } : given;
      const made = place(Id, THING_STATUS.NORMAL, FIRST_ID + cell);
      Object.assign(made.Item!, rest);
      return made;
    });
    await this.finish(this.boardId === BOARD_ID.MAIN ? networkManager.agent._reloadUserInfo() : this.load());
  }
  private async load(): Promise<void> {
    await this.game.moduleManager.mergeModule.loadBoardInfo(this.boardId);
    this.game.eventMgr.emit(EVT.FORCE_REFRESH_BOARD, this.boardId);
  }
  finish<T>(work: Promise<T>): Promise<T> {
    return this.game.world.finish(work);
  }

  async drag(from: number, to: Place): Promise<void> {
    const thing = this.thing(from);
    if (!thing || !lift(thing)) return;
    await this.game.world.pass(this.pace().held);
    if (thing.isOnBoard) release(thing, to); // else the board was fetched anew
    await this.land();
  }
  async merge(from: number, to: number): Promise<void> {
    await this.drag(from, to);
  }
  /** One touch: it selects, or uses what is selected. */
  async tap(cell: number): Promise<void> {
    tap(this.thing(cell));
    await this.land();
  }
  async sell(cell: number): Promise<void> {
    const thing = this.thing(cell);
    if (thing) this.game.thingManager.sellThing(thing);
    await this.land();
  }
  async undoSale(): Promise<void> {
    this.game.thingManager.recoverThing(this.game.thingManager.tempThing);
    await this.land();
  }
  /** Pays for a greyed thing, a bubble, a silk bag or a cool-down. */
  async open(cell: number): Promise<void> {
    const thing = this.thing(cell);
    if (thing?.isLock1 || thing?.isBubble) thing.checkUnlock();
    else if (thing?.attr.isSilk() && thing.cd > 0) thing.requestSilkBagUnlock(thing.cd);
    else if (thing?.prod) {
      const [price, type] = thing.prod.getCDCost();
      if (price > 0 && type !== PROD_TYPE.MAX) thing.requestRestoreOnce(type, thing.prod.getCurCD(), false);
    }
    await this.land();
  }
  async takeOutOfBag(position: number): Promise<void> {
    const thing = this.game.dataManager.thingsInBag[position];
    if (thing) _outOfBag(thing);
    this.game.thingManager.whenBagClose();
    await this.land();
  }
  /** The game goes to the background and comes back. */
  async leaveFor(seconds: number): Promise<void> {
    const { world } = this.game;
    world.show(false);
    world.timers.pass(seconds * 1000);
    world.show(true);
    await this.land();
  }
  /** Waits until nothing flies any more. */
  async land(): Promise<void> {
    await this.game.world.pass(this.pace().taken);
  }
  /** Waits until the server has answered all that it was sent, and fails when something waits for ever. */
  async settle(): Promise<void> {
    const { syncManager, world } = this.game;
    await world.pass(REQUEST_OVER);
    await world
      .until(() => !syncManager.hasSteps && !syncManager._syncReqCache.length && !this.waiting.length, 60)
      .catch(() => {
        throw new Error(`${syncManager._syncReqCache.length} batches and ${this.waiting} wait for ever`);
      });
  }
  /** The requests without an answer, and the things that wait for one. */
  private get waiting(): string[] {
    const { unanswered } = Reflect.get(this.game.networkManager, 'queue') as RequestQueue;
    return [
      ...unanswered.flatMap(({ cmd, isTimeout }) => (isTimeout ? [] : CMD[cmd])),
      ...this.board.thingsOnBoard.flatMap(({ id, isUsing }) => (isUsing ? `thing ${id}` : [])),
    ];
  }
}

/** A logged-in client whose main board stands, as the merge screen builds it. */
export async function startBoard(options?: Parameters<typeof startGame>[0]): Promise<BoardPlayer> {
  const game = await startGame(options);
  const { eventMgr, thingManager } = game;
  thingManager.init();
  eventMgr.emit(EVT.AFTER_LOAD_INIT);
  thingManager.createBoardThings(BOARD_ID.MAIN);
  thingManager.createBagThings(BOARD_ID.MAIN);
  eventMgr.emit(EVT.BOARD_READY);
  eventMgr.emit(EVT.MAIN_BOARD_READY, BOARD_ID.MAIN);
  thingManager.initAreaSpeed(BOARD_ID.MAIN);
  return new BoardPlayer(game);
}
