import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { ITEM_USAGE, THING_STATUS } from '../../net/schema/configEnums.ts';
import { ThingManualUnlockStatus } from '../../net/schema/enums.ts';
import type { ModalColor } from '../../ui/popups/PopupOpenOptions.ts';
import { FillChanger } from '../producer/FillChanger.ts';
import { PROD_TYPE } from '../producer/PROD_TYPE.ts';
import { Producer } from '../producer/Producer.ts';
import { findItemAttr, findMergeResult, findThingAttr } from '../questions/kinds.ts';
import { record } from '../steps.ts';
import type { Thing } from '../Thing.ts';
import { getNeedChangeThings } from './areaSpeed.ts';

/** Makes a thing one of another kind where it stands. Its production begins empty; whoever calls fills it and tells the server. */
export function turnThing(thing: Thing | null, kindId: number): void {
  const attr = thing && findThingAttr(kindId);
  if (!thing || !attr) return;
  new Logger('ThingManager').debug('[turn to] thing', thing.id, 'turn to', kindId, 'on grid', thing.gridIndex);
  thing.attr = attr;
  thing.changeStatus(THING_STATUS.THING_STATUS_NORMAL);

  const isAreaSpeed = thing.prod?.inUse.at(-1)?.state.isAreaSpeed ?? false;
  thing.clearState();
  thing.prod = attr.produce ? new Producer(thing, kindId) : null;
  thing.prod?.setProdState(isAreaSpeed);
  if (attr.canFill) thing.fillChanger ??= new FillChanger();
  applyKind(thing);
  thing.ctrl?.show('turned');
  getNeedChangeThings(thing.boardID, [thing.gridIndex]);
}

/** What a kind gives each of its things: a seal, or seconds to speed others up. What it was before leaves no trace. */
export function applyKind(thing: Thing): void {
  thing.unlockAttr = services.dataManager.unlockAttrTable.find(({ id }) => id === thing.id) ?? null;
  thing.itemType = ITEM_USAGE.ITEM_USAGE_INVALID;
  thing.cd = thing.attr.cd;
  thing.cd_start = 0;
  thing.accSecLeft = 0;
  for (const { effects, param } of findItemAttr(thing.id)?.use ?? []) {
    thing.itemType = effects;
    if (effects === ITEM_USAGE.ITEM_USAGE_AREA_SPEED) thing.cd = param;
    if (effects === ITEM_USAGE.ITEM_USAGE_ACC_SINGLE) thing.accSecLeft = param;
  }
}

/** Every configured type as full as it gets, without a step: the caller's tells the server. */
function fillUp({ prod }: Thing): void {
  for (const { state, detail } of prod?.inUse ?? []) {
    state.content = detail.full;
    state.stop();
  }
}

/** Becomes the next level; the dragged thing goes into it. */
export function merge(thing: Thing, dragged: Thing): void {
  const { bookModule, dataManager, moduleManager, popupManager } = services;
  const { boardID } = thing;
  const result = findMergeResult(dragged.attr);
  if (!result) {
    new Logger('Thing').error('merge error. no result for thing:', dragged.id);
    return;
  }
  const entry = bookModule.findThingInBookThing(result.id);
  const isNew = result.produce && !dataManager.isGuide && entry?.Status !== ThingManualUnlockStatus.Unlocked;
  turnThing(thing, result.id);
  fillUp(thing);

  const cells = [dragged.gridIndex, thing.gridIndex];
  const affected = getNeedChangeThings(boardID, cells);
  record(boardID, (step) => step.merge(dragged.gridIndex, thing.gridIndex, cells).to(thing).toOthers(affected));

  if (isNew) {
    const modalColor: ModalColor = [0, 0, 0, 235];
    const data = { param: { thing, modalColor, boardId: boardID } };
    popupManager?.open(PopupId.NEW_PROD, { data, comesByItself: true });
    if (entry) entry.Status = ThingManualUnlockStatus.Unlocked;
  } else moduleManager.buyProdModule.mergeTriggerThing(boardID, thing);
  thing.fetchSequences();
  thing.doFillTipsCheck();
}

/** Takes a thing that it needs. With the last one it becomes what it was to be. */
export function fill(thing: Thing, filler: Thing): void {
  const { fillChanger, boardID, gridIndex, uniqueID, prod } = thing;
  if (!fillChanger) return;
  fillChanger.curFilled.push(filler.id);
  const { curFilled, curNeedFill } = fillChanger;
  const before = Object.assign(thing.snapshot(), { uniqueID, prod, fillChanger: { ...fillChanger } });
  const isComplete = curFilled.length >= curNeedFill.length;
  if (isComplete) {
    turnThing(thing, thing.attr.fillChangeTo);
    fillUp(thing);
    fillChanger.curFilled = [];
    fillChanger.curNeedFill = [];
  }
  record(boardID, (step) => step.fill(filler.gridIndex, gridIndex).from(filler).to(before).toOthers([thing]));
  if (isComplete) thing.tryInitProduceSequence();
  services.eventMgr.emit(EVT.HIDE_PROD_FILL_TIPS);
}

/** Becomes another kind by itself: opened, sped up to its end, or run out. */
export function turn(thing: Thing, kindId: number, restore: boolean): void {
  const before = thing.snapshot();
  turnThing(thing, kindId);
  thing.enProducer(restore);
  record(thing.boardID, (step) => step.update(thing.gridIndex).from(before).to(thing));
  thing.fetchSequences();
}

/** Adds what a charge item holds, over the limit if need be. */
export function chargeContent(thing: Thing, tool: Thing): void {
  const passive = thing.prod?.inUse.find(({ type }) => type === PROD_TYPE.PASSIVE);
  if (passive) {
    passive.state.content += findItemAttr(tool.id)?.use[0]?.param ?? 0;
    if (passive.state.content >= passive.detail.full) passive.state.stop();
  }
  record(thing.boardID, (step) => step.charge(tool.gridIndex, thing.gridIndex).to(thing));
  thing.ctrl?.show('charged');
}
