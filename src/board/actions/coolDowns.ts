import { services } from '../../core/services.ts';
import { PROD_TYPE, type ProdType } from '../producer/PROD_TYPE.ts';
import { RESTORE_TYPE } from '../producer/Producer.ts';
import { recordStatus } from '../steps.ts';
import type { Thing } from '../Thing.ts';

/** Takes seconds off what a thing waits for: one production type or, if none is named, all, or its own timer. */
export function reduceCD(thing: Thing, seconds: number, only?: ProdType): void {
  if (seconds <= 0) return;
  const { prod } = thing;
  if (prod && !prod.turnTo) {
    for (const { type } of prod.inUse) if (only === undefined || only === type) reduceProduction(thing, seconds, type);
  } else if (thing.attr.lock && thing.cd > 0) reduceTimer(thing, seconds);
}

function reduceProduction(thing: Thing, seconds: number, type: ProdType): void {
  const prod = thing.prod!;
  const state = prod.state[type];
  const { full, cd: whole } = prod.attr.detail[type];
  for (let left = seconds; left > 0 && state.content < full; ) {
    if (left < state.cd) {
      state.cd -= left;
      state.cd_start = services.timeHolder.getTimeSec() + state.cd - whole;
      thing.ctrl?.thingUIActive();
      recordStatus(thing);
      return;
    }
    const before = state.content;
    left -= state.cd;
    prod.restore(type, RESTORE_TYPE.ONCE);
    if (state.content === before) return; // a type that doesn't refill would go on for ever
  }
}

function reduceTimer(thing: Thing, seconds: number): void {
  if (thing.cd > seconds) {
    thing.cd -= seconds;
    thing.cd_start -= seconds;
    thing.ctrl?.thingUIActive();
    recordStatus(thing);
    return;
  }
  thing.cd = 0;
  thing.cd_start = 0;
  thing.restoreThingState();
}

/** Gives the first cooling type a refill, or opens a sealed thing before its time. */
export function restoreThingState(thing: Thing, given?: ProdType): void {
  const { prod, unlockAttr } = thing;
  if (prod) {
    const type = given ?? prod.getPriorType();
    if (type === undefined) return;
    prod.restore(type, RESTORE_TYPE.ONCE);
    if (prod.isValid(PROD_TYPE.ACTIVE)) thing.checkActiviate();
    thing.ctrl?.show('opened');
  } else if (thing.attr.lock && unlockAttr) {
    thing.turn(unlockAttr.turn_to, true);
    thing.ctrl?.show('appeared');
  }
}
