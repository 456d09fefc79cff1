/*
 * Builds the user data of a first login: properties, estate, board, bag and the prepared output of
 * the producers. The board is written as text, and a thing's position in it is its cell number,
 * counted from 0. GREYED, FREE, GIVES and the cells passed to products() all use that number, so
 * adding or removing a thing in the middle shifts the meaning of every later cell.
 */
import { PropertyType, THING_STATUS } from '../../net/schema/enums.ts';
import type { Grid, PropertyItem, ThingPos, UserInfo } from '../../net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../net/schema/messages.ts';
import { NEWEST_CONFIG } from '../../net/schema/transport.ts';

type Currency = Exclude<keyof typeof PropertyType, 'None'>;
/**
 * Keeps the order of the keys, and keeps zero amounts too: { Star: 0 } still yields an item with
 * Num 0.
 */
export const money = (amounts: Partial<Record<Currency, number>>): PropertyItem[] =>
  Object.entries(amounts).map(([name, Num]) => ({ Type: PropertyType[name as Currency], Num }));

/** The main board by rows: each thing's kind, category and level. */
const BOARD = `
  53-6-5 25-3-5 58-7-3 51-6-3 105-12-2 24-3-4 49-6-1
  23-3-3 22-3-2 50-6-2 58-7-3 104-12-1 21-3-1 135-17-4
  182-23-4 57-7-2 98-11-5 95-11-2 27-3-7 56-7-1 97-11-4
  49-6-1 152-20-2 151-20-1 31-4-1 133-17-2 50-6-2 157-20-7
  132-17-1 172-22-1 22-3-2 21-3-1 21-3-1 153-20-3 96-11-3
  194-25-2 193-25-1 32-4-2 36-5-3 23-3-3 162-21-2 203-26-1
  163-21-3 207-27-1 35-5-2 32-4-2 34-5-1 154-20-4 189-24-2
  209-27-3 179-23-1 37-5-4 207-27-1 31-4-1 208-27-2 35-5-2
  24-3-4 180-23-2 209-27-3 208-27-2 31-4-1 32-4-2`;
const GREYED = [23, 24, 25, 29, 33, 37, 38, 39];
const FREE = [30, 31, 32];
/** what the producers on these cells give */
const GIVES: { readonly [cell: number]: number } = {
  0: 49,
  1: 34,
  5: 34,
  13: 132,
  14: 193,
  18: 34,
  19: 56,
  27: 161,
  56: 34,
};

/**
 * Cell 30 holds "22-3-2", which becomes Id 22, Category 3 and Level 2. It is in FREE, so its
 * status is NORMAL, and its UniqueID is 31. FREE would win over GREYED if a cell were in both.
 */
function cell(thing: string, i: number): DeepPartial<Grid> {
  const [Id, Category, Level] = thing.split('-').map(Number) as [number, number, number];
  const locked = GREYED.includes(i) ? THING_STATUS.LOCKED_1 : THING_STATUS.LOCKED_2;
  const Item = { Id, Category, Level, Status: FREE.includes(i) ? THING_STATUS.NORMAL : locked, UniqueID: i + 1 };
  // A function, so that Passive and NextPassive each get a list of their own.
  const products = () => Array.from({ length: 10 }, () => ({ ThingID: GIVES[i]! }));
  return { Item, ...(GIVES[i] && { ProduceContent: { Passive: products(), NextPassive: products() } }) };
}

/** What the first taps on a kind of producer give: the kinds in `begins`, then the others that `counts` has. */
function products(counts: Record<number, number>, begins: number[], cells: number[] = []): { ProdList: ThingPos[] } {
  // The counts include what `begins` already has. For key 3, six of the sixty 34s and four of the
  // eighteen 31s come first, then fourteen 31s, fifty-four 34s and twenty-two 35s follow, 100 in
  // all. Number-like keys are walked in ascending order, however they are written. A kind that
  // occurs only in `begins` gets no more.
  const others = Object.entries(counts).flatMap(([kind, count]) => {
    const ID = Number(kind);
    return Array.from({ length: count - begins.filter((begun) => begun === ID).length }, () => ID);
  });
  // Only the first products have a set cell; the rest get -1.
  return { ProdList: [...begins, ...others].map((ID, i) => ({ ID, Pos: cells[i] ?? -1 })) };
}

/** Somebody who logs in for the first time, before the tutorial. */
export const newcomer = (): DeepPartial<UserInfo> => ({
  Uid: '327',
  PropertyItem: money({ Gold: 30, Power: 100, Star: 0, Crystal: 0, Diamond: 50, PowerLimit: 100, AdvertTicket: 0 }),
  EstateInfo: { CurStageId: 1, UnitStates: [{ UnitId: 'mofamen_leftdown', states: [] }], CompletedTaskIds: [] },
  StarRewardProgress: 0,
  grid: BOARD.trim().split(/\s+/).map(cell),
  Bag: Array.from({ length: 4 }, () => ({ Item: {} })),
  UserGuidesCompleted: { 0: false, 1: false, 2: false, 3: false },
  ConfigMD5: NEWEST_CONFIG,
  CtrlProdList: {
    3: products({ 34: 60, 35: 22, 31: 18 }, [34, 31, 31, 34, 34, 31, 34, 34, 31, 34], [32, 31]),
    6: products({}, [56, 94, 56, 94, 49, 56, 56, 56, 21, 49]),
    20: products({ 161: 47, 172: 20 }, [161, 172, 161, 161, 161, 172]),
    23: products({ 193: 22, 188: 12, 203: 5 }, [188, 193, 188, 188, 203, 193]),
    103: products({ 540: 12, 541: 6, 542: 2 }, [540, 541, 540, 540, 542, 541]),
    111: products({ 520: 12, 522: 4, 521: 2, 524: 2 }, [520, 522, 521, 520, 520, 520]),
  },
});
