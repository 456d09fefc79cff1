import { services } from '../core/services.ts';
import { BOARD_ID } from '../net/schema/enums.ts';
import { putThing } from './actions/placing.ts';
import { BoardData } from './BoardData.ts';
import { ProducerAttr } from './kinds/ProducerAttr.ts';
import { ThingAttr } from './kinds/ThingAttr.ts';
import { UnlockAttr } from './kinds/UnlockAttr.ts';
import { PROD_TYPE } from './producer/PROD_TYPE.ts';
import { MAIN_BOARD_GRID_COUNT } from './questions/geometry.ts';
import type { Thing } from './Thing.ts';

/** What the development page plays with: ten levels of some chains, which say what a real table would. */
const NAMES: { readonly [category: number]: readonly [name: string, text: string] } = {
  1: ['Enchanted Sweets', 'Sweets with a pinch of magic. Merge them into ever grander treats.'],
  3: ['Magic Pocket', 'Tap the pocket to see what is inside!'],
  6: ['蘑菇', '点开马上拿走小礼物，或者合成它们。'],
  108: ['Silk Bag', 'It opens by itself after a while.'],
};
export const SEALED = 800;
/** a producer, and one level below it */
export const POCKET = 306;

/** Fills the tables and opens an empty main board. */
export function openSampleBoard(): void {
  const { dataManager, moduleManager, thingManager } = services;
  if (!moduleManager.ready) moduleManager.init();
  thingManager.init();
  for (const thing of dataManager.thingsInBag.splice(0)) thing.endInBag(); // those of the last view
  for (const [name, [Name, Description]] of Object.entries(NAMES)) {
    const Category = Number(name);
    dataManager.category.push({ Category, Name, Desc: Description } as (typeof dataManager.category)[0]);
    for (let Level = 1; Level <= 10; Level++) {
      const ID = Category === 108 ? SEALED + Level - 1 : Category * 100 + Level;
      const [Produce, Lock] = [Number(Category === 3 && Level > 4), Number(Category === 108)];
      const prices = { Price: Level * 3, ActivePrice: 8, BallPrice: 5, Rare: Produce };
      const row = { ID, Category, Level, Name: `${Name} ${Level}`, Description, Produce, Lock, Use: 1, ...prices };
      dataManager.thingAttrTable.push(new ThingAttr(row));
      if (Produce) dataManager.producerAttrTable.push(pocket(ID, Level));
      if (Lock) dataManager.unlockAttrTable.push(new UnlockAttr(ID, 5400, 60, 101));
    }
  }
  dataManager.addBoardData(new BoardData(BOARD_ID.MAIN, MAIN_BOARD_GRID_COUNT));
}

/** From level to level it holds more, waits less and brings more kinds. */
function pocket(id: number, level: number): ProducerAttr {
  const attr = new ProducerAttr(id, true);
  const product = [101, 102, 601, 602, 103, 603].slice(0, level - 2);
  const passive = attr.detail[PROD_TYPE.PASSIVE];
  Object.assign(passive, {
    valid: true,
    cd: 5400 - 300 * level,
    recover: 6,
    full: 6 * level,
    recoverRate: 60,
    product,
  });
  passive.setRate(product.map((_, i) => (i + 1) * level));
  attr.product.push(...product);
  return attr;
}

export function putSample(cell: number, kind: number, change: Partial<Thing> = {}): Thing {
  const thing = services.thingManager.createThing(BOARD_ID.MAIN, kind, cell)!;
  putThing(Object.assign(thing, change));
  return thing;
}
