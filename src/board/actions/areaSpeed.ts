import { services } from '../../core/services.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import { boardFor } from '../BoardData.ts';
import { findNearAreaSpeed, findNearProdThing, findNearThing } from '../questions/search.ts';
import { isCD } from '../questions/targets.ts';
import { record, recordStatus } from '../steps.ts';
import type { Thing } from '../Thing.ts';

// A running area-speed item halves the waiting of the things around it. Each thing is linked to one item at most.

const now = () => services.timeHolder.getTimeSec();

/** Links a thing to the item that speeds it up, or to none. The server hears when that begins and ends. */
export function link(thing: Thing, item: Thing | null): void {
  const old = thing.linkItem;
  if (item === old) return;
  if (item && !old && thing.accSince > 0) creditTimeAway(thing, item);
  forgetItem(thing);
  item?.areaSpeedProThing.push(thing);
  thing._linkItem = item;
  if (!item) {
    // what the ticks haven't counted yet
    for (const { state, detail } of thing.prod?.inUse ?? [])
      if (state.cd_start && state.content < detail.full)
        state.cd_start -= Math.max(0, Math.floor(now() - Math.max(thing.accSince, state.cd_start)));
  }
  if (!item || !old) {
    thing.accSince = item ? now() : 0;
    thing.prod?.setProdState(!!item);
    recordStatus(thing);
  }
  for (const one of [old, item, thing]) one?.ctrl?.thingUIActive();
}

/** For a thing that leaves its board. */
export function forgetItem(thing: Thing): void {
  const list = thing.linkItem?.areaSpeedProThing;
  list?.splice(list.indexOf(thing), 1);
  thing._linkItem = null;
}

/** A thing was sped up while the player was away: as long as the item lasted. */
function creditTimeAway(thing: Thing, item: Thing): void {
  const end = Math.min(now(), item.accSince + item.cd);
  const missed = (start: number) => Math.min(item.cd, Math.floor(end - Math.max(thing.accSince, start)));
  if (thing.prod) {
    for (const { type, state, detail } of thing.prod.inUse)
      if (state.content < detail.full) thing.reduceCD(missed(state.cd_start), type);
  } else if (thing.attr.lock && thing.cd > 0) thing.reduceCD(missed(thing.cd_start));
}

/** Decides the links anew around some cells; answers the things that this may have changed. */
export function getNeedChangeThings(boardId: BOARD_ID, cells: readonly number[]): Thing[] {
  const board = boardFor('getNeedChangeThings', boardId);
  if (!board) return [];

  const affected = new Set<Thing>();
  for (const cell of cells) {
    const thing = board.gridsOnBoard[cell]?.thing;
    if (thing?.isNormal && (isCD(thing) || thing.isSpeedingUp)) affected.add(thing);
    else if (thing && !isCD(thing)) thing.linkItem = null;
    for (const near of findNearThing(boardId, cell)) affected.add(near);
  }

  for (const thing of affected) {
    if (thing.isSpeedingUp) {
      for (const near of findNearProdThing(boardId, thing.gridIndex))
        if (!near.linkItem || near.linkItem.speedUpLeft < thing.speedUpLeft) near.linkItem = thing;
      continue;
    }
    const items = findNearAreaSpeed(boardId, thing.gridIndex);
    if (thing.linkItem && !items.includes(thing.linkItem)) thing.linkItem = null;
    const choose = (chosen: Thing | null, item: Thing) =>
      !chosen || thing.accSince === 0 || item.speedUpLeft > chosen.speedUpLeft ? item : chosen;
    thing.linkItem = items.reduce(choose, thing.linkItem);
  }
  return [...affected];
}

/** Brings the links of a whole board in order. */
export function initAreaSpeed(boardId: BOARD_ID): void {
  const board = boardFor('initAreaSpeed', boardId);
  if (!board) return;
  const spedUp = board.thingsOnBoard.filter(({ accSince }) => accSince > 0);
  getNeedChangeThings(
    boardId,
    spedUp.map(({ gridIndex }) => gridIndex),
  );
  const items = board.thingsOnBoard.filter(({ isSpeedingUp }) => isSpeedingUp);
  for (const thing of spedUp) if (!thing.linkItem && !thing.isSpeedingUp) thing.accSince = 0;
  for (const item of items) item.setAreaSpeedCDDown();
}

/** An item's time is up. */
export function areaSpeedEnd(item: Thing): void {
  const { boardID, gridIndex } = item;
  item.accSince = 0;
  item.mergeEnd();
  const affected = getNeedChangeThings(boardID, [gridIndex]);
  const cells = affected.map((thing) => thing.gridIndex);
  record(boardID, (step) => step.areaSpeedEnd(gridIndex, cells).from(item).toOthers(affected));
}

/** Shows anew what the running area-speed items among some things do. */
export function refreshAreaSpeedEffect(things: readonly Thing[]): void {
  for (const thing of things) if (thing.isSpeedingUp) thing.setAreaSpeedCDDown();
}
