import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { THING_STATUS } from '../../net/schema/configEnums.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { errcode } from '../../net/schema/errcode.ts';
import type { thing as WireThing } from '../../net/schema/gen/gamesrv.ts';
import { PROD_TYPE, PROD_TYPES, type ProdType } from '../producer/PROD_TYPE.ts';
import { RESTORE_TYPE } from '../producer/Producer.ts';
import { findProducerAttr, findThingAttr } from '../questions/kinds.ts';
import { ask, request } from '../request.ts';
import { record, recordStatus } from '../steps.ts';
import type { Thing } from '../Thing.ts';
import { getNeedChangeThings } from './areaSpeed.ts';
import { applyKind } from './turning.ts';

const logger = () => new Logger('Thing');

/** Opens a greyed thing or a bubble: for diamonds, or free after an advert. */
export function checkUnlock(thing: Thing, isFree: boolean): void {
  if (!thing.isLock1 && !thing.isBubble) return;
  if (isFree) {
    openHere(thing);
    record(thing.boardID, (step) => step.syncStatus(thing.gridIndex).fromTo(thing));
    startWork(thing);
    return;
  }
  if (thing.isUnlocking) return;
  const price = thing.isBubble ? thing.attr.bubblePrice : thing.attr.activePrice;
  services.storeModule.checkCanBuy(PropertyType.Diamond, price, () => unlock(thing));
}

async function unlock(thing: Thing): Promise<void> {
  thing.isUnlocking = true;
  thing.isBubblePaused = true; // it must not burst while it is being paid for
  const reply = await request(thing.boardID, CMD.CMD_UNLOCK_SILK_BAG_REQ, {
    BoardID: thing.boardID,
    GridID: thing.gridIndex,
    GridResult: openedRecord(thing),
  });
  thing.isUnlocking = false;
  thing.isBubblePaused = false;
  if (!reply) {
    logger().error('unlock fail. gridId: ', thing.gridIndex, thing.id);
    return;
  }
  openHere(thing);
  startWork(thing);
  thing.doFillTipsCheck();
}

/** A producer that emits by itself begins, and a speed-up item beside it serves it. */
function startWork(thing: Thing): void {
  if (!thing.isOnBoard || !thing.isNormal) return;
  thing.checkActiviate();
  getNeedChangeThings(thing.boardID, [thing.gridIndex]);
}

function openedRecord(thing: Thing): WireThing {
  const opened = { ...thing.toThingCS(), Status: THING_STATUS.THING_STATUS_NORMAL };
  if (!thing.isBubble) return opened;
  const [passive, active] = thing.prod?.attr.detail ?? [];
  return {
    ...opened,
    CdStart_1: '0',
    CdStart_2: '0',
    Content_1: passive?.valid ? passive.full : 0,
    Content_2: active?.valid ? active.full : 0,
  };
}

/** Another thing may have been merged into it meanwhile, or the board fetched anew. */
function openHere(thing: Thing): void {
  if (!thing.isOnBoard || (!thing.isLock1 && !thing.isBubble)) return;
  if (thing.isBubble) applyKind(thing); // its own time instead of the bubble's
  thing.changeStatus(THING_STATUS.THING_STATUS_NORMAL);
  thing.enProducer(true);
  thing.ctrl?._updateDisp();
  thing.ctrl?.thingUIActive();
  thing.ctrl?.show('opened');
  if (services.dataManager.selectedIndex === thing.gridIndex)
    services.eventMgr.emit(EVT.ITEM_DESCRIPTION_REFRESH, [thing.boardID, thing.gridIndex]);
}

/** A silk bag begins to open; one at a time does. */
export function startSilkBag(thing: Thing): void {
  const { attr, unlockAttr, boardID, gridIndex } = thing;
  if (!attr.lock || !unlockAttr || thing.cd) return;
  thing.cd = unlockAttr.time;
  thing.cd_start = Math.floor(services.timeHolder.getTimeSec());
  recordStatus(thing);
  thing.ctrl?.thingUIActive();
  if (thing.isNormal) getNeedChangeThings(boardID, [gridIndex]);
}

/** Opens a silk bag before its time; the caller has paid. */
export async function requestSilkBagUnlock(thing: Thing, seconds: number): Promise<boolean> {
  const result = findThingAttr(thing.unlockAttr?.turn_to ?? 0);
  if (!result) return false;
  const { id: Id, category: Category, level: Level } = result;
  const [passive, active] = findProducerAttr(Id)?.detail ?? [];
  const reply = await request(thing.boardID, CMD.CMD_UNLOCK_SILK_BAG_REQ, {
    BoardID: thing.boardID,
    GridID: thing.gridIndex,
    Seconds: seconds,
    GridResult: {
      Id,
      Category,
      Level,
      Status: THING_STATUS.THING_STATUS_NORMAL,
      CdStart_1: '0',
      CdStart_2: '0',
      Content_1: passive?.full ?? 0,
      Content_2: active?.full ?? 0,
    },
  });
  if (!reply) return false;
  if (thing.isOnBoard && thing.id !== Id) thing.turn(Id, true); // its timer may have run out meanwhile
  thing.ctrl?.show('appeared');
  return true;
}

/** Skips the rest of a producer's cool-down; the caller has paid, or it is free. */
export async function requestRestoreOnce(
  thing: Thing,
  type: ProdType,
  seconds: number,
  isFree: boolean,
): Promise<boolean> {
  const { dataManager, timeHolder } = services;
  const { prod, boardID, gridIndex } = thing;
  if (!prod) return false;
  const result = thing.snapshot();
  const asked = timeHolder.getTimeSec();
  for (const each of PROD_TYPES) {
    const state = result.prod!.state[each];
    const { content, cd, cd_start } = prod.state[each];
    Object.assign(state, { content, cd, cd_start });
    if (each === type) state.refill(asked, prod.attr.detail[each]);
  }
  const before = JSON.stringify(thing.toThingCS());
  const reply = await ask(boardID, CMD.CMD_UNLOCK_SILK_BAG_REQ, {
    BoardID: boardID,
    GridID: gridIndex,
    Seconds: seconds,
    IsFree: isFree,
    GridResult: result.toThingCS(),
  });
  const code = reply?.Head?.Code;
  if (isFree && code === errcode.ERR_ACC_THING_FAILED) dataManager.pFRTimes = 0;
  if (!reply || code) return false;
  // what it did meanwhile has told the server of contents without this refill
  prod.restore(type, RESTORE_TYPE.ONCE, JSON.stringify(thing.toThingCS()) === before, asked);
  prod.updateCD(); // the answer may have taken long
  if (prod.isValid(PROD_TYPE.ACTIVE)) thing.checkActiviate();
  thing.ctrl?.show('opened');
  if (isFree) dataManager.pFRTimes--;
  return true;
}
