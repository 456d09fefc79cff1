import type { Account } from '../../../server/Account.ts';
import { clear, isEmpty, place } from '../../../server/board/cells.ts';
import { fillQueues, findCargo, takeProduct } from '../../../server/board/products.ts';
import { FREE_A_DAY } from '../../../server/content/activities/welfare.ts';
import { tapsFor } from '../../../server/content/board/taps.ts';
import { content } from '../../../server/content/content.ts';
import { findRow } from '../../../server/content/findRow.ts';
import { GameServer } from '../../../server/GameServer.ts';
import { seededRandom } from '../../../server/random.ts';
import { Player } from '../../../server/testing/Player.ts';
import { _gridPrior, isNearBy } from '../../board/questions/geometry.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { ITEM_USAGE } from '../../net/schema/configEnums.ts';
import { PropertyType, THING_STATUS } from '../../net/schema/enums.ts';
import type { BoardOrder, Grid } from '../../net/schema/gen/gamesrv.ts';

/** what a person needs for each */
const SECONDS = { tap: 1, merge: 2, order: 3, build: 15 };

const { NORMAL, LOCKED_1, LOCKED_2 } = THING_STATUS;
const GAINS = [ITEM_USAGE.ITEM_USAGE_GOLD_UP, ITEM_USAGE.ITEM_USAGE_POWER_UP, ITEM_USAGE.ITEM_USAGE_DIAMOND_UP];

const kindAt = new Map(content.Thing.map(({ Category, Level, ID }) => [`${Category}-${Level}`, ID!]));
const continued = new Map(content.Category.map(({ Category, Change }) => [Category, Change]));
const merged = (kind: number) => {
  const { Category, Level } = findRow('Thing', kind)!;
  return kindAt.get(`${Category}-${Level! + 1}`) ?? kindAt.get(`${continued.get(Category)}-1`);
};
const products = (kind: number) => findCargo(kind, 'passive')?.Produce?.map(({ ID }) => ID!) ?? [];
/** how much of what comes out of a thing belongs to a category, also when it is opened in its turn */
function shareOf(kind: number, category: number): number {
  const produced = findCargo(kind, 'passive')?.Produce ?? [];
  const total = produced.reduce((sum, { Weight }) => sum + Weight!, 0);
  const parts = produced.map(
    ({ ID, Weight }) => (Weight! / total) * (categoryOf(ID!) === category ? 1 : shareOf(ID!, category)),
  );
  return parts.reduce((sum, part) => sum + part, 0);
}
/** opened once and gone: better opened than merged */
const isPacked = (kind: number) => products(kind).length > 0 && !findCargo(kind, 'passive')!.CD;
const categoryOf = (kind: number) => findRow('Thing', kind)!.Category!;

/**
 * Plays as people do: hands in what is there, builds what he can pay, merges what nobody waits for, taps the producers
 * of what is missing, and leaves when nothing is left to do. He changes the account as the steps of a client would.
 */
export class Pacer {
  now = 0;
  played = 0;
  powerSpent = 0;
  orders: BoardOrder[] = [];
  private readonly server = new GameServer({ now: () => this.now });
  private readonly random: () => number;
  private readonly account: Account;
  private nextId = 1000;
  private player!: Player;
  /** when each producer began to fill up again */
  private readonly restingSince = new Map<number, number>();

  constructor(seed = 1) {
    this.random = seededRandom(seed);
    this.account = this.server.accounts.ofPlayer('somebody');
  }
  async logIn() {
    this.player = await Player.logIn(this.server);
    await this.look();
  }

  /** Takes all that is free on a day. */
  takeOffers() {
    const { wallet } = this.account;
    wallet[PropertyType.Power]! += FREE_A_DAY.power;
    wallet[PropertyType.Diamond]! += FREE_A_DAY.diamonds;
  }

  private get cells() {
    return this.account.boards[0]!.cells;
  }
  private get free() {
    return this.cells.filter(({ Item }) => Item!.Id && Item!.Status === NORMAL);
  }
  /** the cells that are no longer closed */
  get open() {
    return this.cells.filter(({ Item }) => Item!.Status !== LOCKED_1 && Item!.Status !== LOCKED_2);
  }
  private spend(action: keyof typeof SECONDS) {
    this.played += SECONDS[action];
    this.now += SECONDS[action] * 1000;
  }
  async look() {
    this.orders = (await this.player.ask(CMD.CMD_GET_BOARD_ORDERS_REQ)).Orders;
  }

  private put(kind: number, near: number): boolean {
    const index = [near, ..._gridPrior[near]!].find((cell) => this.cells[cell] && isEmpty(this.cells[cell]));
    if (index === undefined) return false;
    const cell = place(kind, NORMAL, this.nextId++);
    cell.Item!.Content_1 = findCargo(kind, 'passive')?.Full ?? 0;
    this.cells[index] = cell;
    return true;
  }

  /** counts of the things that guests wait for */
  private get wanted() {
    const wanted = new Map<number, number>();
    for (const { Thing, Count } of this.orders.flatMap(({ Duty }) => Duty))
      wanted.set(Thing, (wanted.get(Thing) ?? 0) + Count);
    return wanted;
  }

  async handIn(): Promise<BoardOrder | null> {
    for (const order of this.orders) {
      const given = order.Duty.flatMap(({ Thing, Count }) =>
        this.free.filter(({ Item }) => Item!.Id === Thing).slice(0, Count),
      );
      if (given.length < order.Duty.reduce((sum, { Count }) => sum + Count, 0)) continue;
      const GridIDs = given.map((cell) => this.cells.indexOf(cell));
      const request = { ChainID: order.OrderChianId, OrderID: order.OrderId, GridIDs };
      const reply = await this.player.ask(CMD.CMD_NEW_SUBMIT_ORDER_REQ, request);
      if (reply.Code) throw new Error(`order ${order.OrderId} was refused with ${reply.Code}`);
      this.spend('order');
      this.orders = reply.Orders;
      return order;
    }
    return null;
  }

  /** The price of what was built, if something was. */
  async build(): Promise<number | null> {
    const crystals = this.account.wallet[PropertyType.Crystal]!;
    for (const { TaskId, CostNum = 0 } of content.TaskV2) {
      if (CostNum > crystals || this.account.estate.CompletedTaskIds.includes(Number(TaskId))) continue;
      const { Code } = await this.player.ask(CMD.CMD_DO_ESTATE_TASK_REQ, { TaskId: TaskId! });
      if (Code) continue; // it waits for another
      this.spend('build');
      for (const { StarStage } of content.Starawardv2)
        if (StarStage! > this.account.starStage) {
          const claim = await this.player.ask(CMD.CMD_GET_STAR_REWARD_REQ, { StarStage: StarStage! });
          if (claim.Code) break;
        }
      await this.look();
      return CostNum;
    }
    return null;
  }
  async endChapter({ StageId, ChapterId }: { StageId?: number; ChapterId?: number }): Promise<boolean> {
    return !(await this.player.ask(CMD.CMD_GET_NEW_CHAPTER_REWARD_REQ, { StageId, ChapterId })).Code;
  }

  /** Unpacks gifts, and uses what fills the wallet. */
  async unpack(): Promise<boolean> {
    const { gifts } = this.account.boards[0]!;
    while (gifts.length && this.put(gifts[0]!, 31)) gifts.shift();
    for (const [GridID, { Item }] of this.cells.entries()) {
      const effect = findRow('Item', Item!.Id)?.Usage?.[0]?.Effects;
      if (Item!.Status !== NORMAL || !GAINS.includes(effect!)) continue;
      await this.player.ask(CMD.CMD_USE_GRID_THINGS_REQ, { GridID });
      this.spend('tap');
      return true;
    }
    return false;
  }

  merge(): boolean {
    const { wanted, free } = this;
    for (const cell of free) {
      const kind = cell.Item!.Id;
      const next = merged(kind);
      if (!next || isPacked(kind)) continue;
      const spare = free.filter(({ Item }) => Item!.Id === kind).length - (wanted.get(kind) ?? 0);
      const greyed = this.cells.find(({ Item }) => Item!.Id === kind && Item!.Status === LOCKED_1);
      const others = free.filter((other) => other !== cell && other.Item!.Id === kind);
      const partner = greyed ?? others.find((other) => this.cratesBeside(other).length) ?? others[0];
      if (!partner || spare < (greyed ? 1 : 2)) continue;
      clear(cell);
      this.mergeInto(partner, next);
      return true;
    }
    return false;
  }
  private cratesBeside(cell: Grid) {
    const at = this.cells.indexOf(cell);
    return this.cells.filter(({ Item }, index) => Item!.Status === LOCKED_2 && isNearBy(at, index));
  }
  private mergeInto(partner: Grid, next: number) {
    const kind = partner.Item!.Id;
    const at = this.cells.indexOf(partner);
    for (const { Item } of this.cratesBeside(partner)) Item!.Status = LOCKED_1;
    clear(partner);
    this.put(next, at);
    this.spend('merge');
    const fall = findRow('MergeFall', kind);
    if (this.random() * 100 >= (fall?.Rate ?? 0)) return;
    let left = this.random() * 100;
    const dropped = fall!.Thing!.find(({ Weight }) => {
      left -= Weight!;
      return left < 0;
    });
    if (dropped?.ID) this.put(dropped.ID, at);
  }

  /** Works on the order that is soonest done, with the producer that brings most of what it lacks. */
  tap(): boolean {
    const { free } = this;
    const power = this.account.wallet[PropertyType.Power]!;
    const ready = free.filter(({ Item }) => Item!.Content_1 && (power || !findRow('Generalprod', Item!.Id)?.Power));
    const lacking = this.orders
      .map(({ Duty }) =>
        Duty.flatMap(({ Thing, Count }) => {
          const there = free.filter(({ Item }) => Item!.Id === Thing).length;
          return Array<number>(Math.max(0, Count - there)).fill(Thing);
        }),
      )
      .sort((a, b) => tapsFor(a) - tapsFor(b));
    for (const kinds of lacking) {
      const use = ({ Item }: Grid) => Math.max(...kinds.map((kind) => shareOf(Item!.Id, categoryOf(kind))));
      const [best] = ready.map((cell) => ({ cell, use: use(cell) })).sort((a, b) => b.use - a.use);
      if (best?.use) return this.tapOn(best.cell);
    }
    return !!ready[0] && this.tapOn(ready[0]);
  }
  private tapOn(cell: Grid): boolean {
    const { Id, UniqueID } = cell.Item!;
    const row = findRow('Generalprod', Id)!;
    const scripted = this.account.scripted[categoryOf(Id)];
    const product = scripted?.[0]?.ID ?? fillQueues(cell, 'passive', this.random).Current[0]!.ThingID;
    if (!this.put(product, this.cells.indexOf(cell))) return false;
    if (scripted?.length) scripted.shift();
    else takeProduct(cell, 'passive');
    if (row.Power) {
      this.account.wallet[PropertyType.Power]!--;
      this.powerSpent++;
    }
    if (!this.restingSince.has(UniqueID)) this.restingSince.set(UniqueID, this.now);
    if (!--cell.Item!.Content_1 && !findCargo(Id, 'passive')!.CD) {
      const at = this.cells.indexOf(cell);
      clear(cell);
      if (row.Turnto) this.put(row.Turnto, at);
    }
    this.spend('tap');
    return true;
  }

  /** Makes room on a full board: the least thing goes of those that no guest will miss. */
  sell(): boolean {
    if (this.cells.some(isEmpty)) return false;
    const { wanted, free } = this;
    /** the highest level that is asked for, and the best producer, by category */
    const highest = new Map<number, number>();
    const raise = (kind: number) => highest.set(categoryOf(kind), Math.max(highest.get(categoryOf(kind)) ?? 0, kind));
    for (const kind of wanted.keys()) raise(kind);
    for (const { Item } of free) if (products(Item!.Id).length) raise(Item!.Id);
    const value = ({ Item }: Grid) => {
      const top = highest.get(categoryOf(Item!.Id)) ?? 0;
      const isUseful = products(Item!.Id).length ? Item!.Id === top : Item!.Id <= top;
      return (isUseful ? 100 : 0) + findRow('Thing', Item!.Id)!.Level!;
    };
    const [least] = free.filter(({ Item }) => !wanted.has(Item!.Id)).sort((a, b) => value(a) - value(b));
    if (!least) return false;
    clear(least);
    this.spend('tap');
    return true;
  }

  async rest(until: number) {
    await this.player.ask(CMD.CMD_GET_RECOVERY_POWER_REQ); // from here on it grows
    this.now = Math.max(this.now, until);
    await this.player.ask(CMD.CMD_GET_RECOVERY_POWER_REQ);
    for (const { Item } of this.cells) {
      const silkBag = findRow('Unlock', Item!.Id);
      if (silkBag && Item!.Status === NORMAL) {
        Item!.Id = silkBag.Turnto!;
        Item!.Content_1 = findCargo(Item!.Id, 'passive')!.Full!;
      }
      const { CD, Full, Recover } = findCargo(Item!.Id, 'passive') ?? {};
      const since = this.restingSince.get(Item!.UniqueID);
      if (!CD || since === undefined) continue;
      const filled = Math.floor((this.now - since) / (CD * 1000)) * Recover!;
      Item!.Content_1 = Math.min(Full!, Item!.Content_1 + filled);
      this.restingSince.delete(Item!.UniqueID);
    }
  }
}
