import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { PopupId } from '../../core/PopupId.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import type { ManualItem } from '../../net/schema/gen/gamesrv.ts';
import type { Tables } from '../../net/schema/tables.ts';
import { boardFor } from '../BoardData.ts';
import type { ThingAttr } from '../kinds/ThingAttr.ts';
import { findProducerAttr, findThingAttr } from '../questions/kinds.ts';

/** from a sealed silk bag to the opened one */
const OPENED = 50;
/** only the first of its chain brings something */
const SURPRISE_EGG = 56;

/** The collection book: which kinds the player has seen, and what its popups show. */
export class BookLayerModule extends Singleton<BookLayerModule>() {
  private readonly logger = new Logger('BookLayerModule');
  /** what it was opened on, and that one's chain */
  private curThing: ThingAttr | null = null;
  private curCategory: Tables['Category'] | null = null;
  /** where the chain comes from, or what a producer brings */
  private produceThings: number[] = [];
  /** the kinds of the chain that it shows */
  private things: number[] = [];
  private readonly bookThings: ManualItem[] = [];

  init(): void {
    const { eventMgr, tableManager } = services;
    eventMgr.on(EVT.TABLE_READ, this.whenRead, this);
    if (tableManager.get('Thing')) this.load(); // it came before the player's record
  }
  private whenRead({ name }: { name: string }): void {
    if (name === 'Thing') this.load();
  }
  private load(): void {
    services.networkManager.send(CMD.CMD_GET_THING_MANUAL_REQ, {});
  }

  async setBookThing(entries: readonly ManualItem[]): Promise<void> {
    await services.tableManager.AfterTableReadFeature.waitDone();
    for (const entry of entries) {
      const known = this.findThingInBookThing(entry.ThingID);
      if (known) known.Status = entry.Status;
      else this.bookThings.push({ ...entry });
      const attr = findThingAttr(entry.ThingID);
      if (attr) attr.changeGalleryStatus(entry.Status);
      else this.logger.error("can't find thing attr in table! id=", entry.ThingID);
    }
    services.eventMgr.emit(EVT.AFTER_THING_MANUAL_UPDATED);
  }
  getBookThing(): readonly ManualItem[] {
    return this.bookThings;
  }
  findThingInBookThing(kindId: number): ManualItem | undefined {
    return this.bookThings.find(({ ThingID }) => ThingID === kindId);
  }

  // ---- opening it

  /** Opens on the thing of a cell, or of the selected one. */
  initialize(boardId: BOARD_ID, cell = 0): void {
    const index = cell > 0 ? cell : services.dataManager.selectedIndex;
    const thing = boardFor('book', boardId)?.gridsOnBoard[index]?.thing;
    if (thing) this.reInitialize(thing.id, true);
  }

  /** Opens on a kind. From the board a link leads to the offers for producers. */
  reInitialize(kindId: number, fromBoard = false): void {
    const { dataManager, popupManager } = services;
    const attr = findThingAttr(findThingAttr(kindId)?.isSilk() ? kindId + OPENED : kindId);
    const chain = dataManager.category.find(({ Category }) => Category === attr?.category);
    if (!attr || !chain) return;
    this.setCurThing(attr);
    this.setCurCategory(chain);
    const isFree = attr.produce && attr.can_use && findProducerAttr(attr.id)?.power === false;
    if (isFree) popupManager?.open(PopupId.SPECIAL_THING);
    else popupManager?.open(PopupId.BOOK, { data: { fromBoard } });
  }
  onClose(): void {
    this.curThing = null;
    this.curCategory = null;
    this.produceThings = [];
    this.things = [];
  }

  // ---- what its popups show

  setCurThing(attr: ThingAttr): void {
    this.curThing = attr;
  }
  getCurThing(): ThingAttr | null {
    return this.curThing;
  }
  setCurCategory(chain: Tables['Category']): void {
    this.curCategory = chain;
  }
  getCurCategory(): Tables['Category'] | null {
    return this.curCategory;
  }
  setThings({ id }: ThingAttr): void {
    if (!this.things.includes(id)) this.things.push(id);
  }
  getThings(): readonly number[] {
    return this.things;
  }
  getProduceThings(): readonly number[] {
    return this.produceThings;
  }
  /** Each chain once, as the best of it that the player owns; `raw` takes the list as it is. */
  setProduceThings(kinds: readonly number[], raw = false): void {
    this.produceThings = raw ? [...kinds] : lowestOfEach(kinds).map(bestOwned);
  }
}

function lowestOfEach(kinds: readonly number[]): ThingAttr[] {
  const chains = new Map<number, ThingAttr>();
  for (const kind of kinds) {
    const attr = findThingAttr(kind);
    const kept = attr && chains.get(attr.category);
    if (attr && (!kept || attr.level < kept.level)) chains.set(attr.category, attr);
  }
  return [...chains.values()];
}

function bestOwned(lowest: ThingAttr): number {
  if (lowest.id === SURPRISE_EGG) return lowest.id;
  const { boardDatas, thingsInBag } = services.dataManager;
  const owned = [...boardDatas.values()].flatMap(({ thingsOnBoard }) => thingsOnBoard).concat(thingsInBag);
  return owned.reduce(
    (best, { attr }) => (attr.category === best.category && attr.level > best.level ? attr : best),
    lowest,
  ).id;
}
