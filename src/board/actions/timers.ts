import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { record } from '../steps.ts';
import type { Thing } from '../Thing.ts';

/** seconds until a bubble bursts */
export const BUBBLE_LIFE = 60;
/** what a burst bubble leaves behind */
const BURST_BUBBLE = 522;
/** an opened silk bag's id is that much higher than the sealed one's */
const OPENED = 50;

/** Lets seconds pass for all that a thing waits for; after a time away that may be many. */
export function tick(thing: Thing, seconds: number): void {
  const item = thing.linkItem;
  const accelerated = item ? Math.min(seconds, Math.max(0, item.speedUpLeft + seconds)) : 0;
  if (item) thing.accSince += seconds; // up to here it is counted; what ends now tells the server of it
  thing.prod?.tick(accelerated);
  tickTimer(thing, seconds, accelerated);
}

function tickTimer(thing: Thing, seconds: number, accelerated: number): void {
  const counts = thing.isBubble ? !thing.isBubblePaused : thing.attr.lock && Math.floor(thing.cd_start) > 0;
  if (!thing.isOnBoard || !counts || thing.cd <= 0) return;
  thing.cd = Math.ceil(thing.cd - seconds - accelerated);
  thing.cd_start -= accelerated;
  if (thing.cd > 0) return;

  thing.cd = 0;
  thing.cd_start = 0;
  if (thing.isBubble) burst(thing);
  else if (thing.attr.isSilk()) {
    thing.turn(thing.id + OPENED, true);
    refreshDescription(thing);
  }
}

/** Sets what is left of a bubble's or a seal's time from its start; one that has run out ends with the next tick. */
export function resumeTimer(thing: Thing, start: number): void {
  const whole = thing.isBubble ? BUBBLE_LIFE : (thing.unlockAttr?.time ?? 0);
  thing.cd = Math.max(1, whole - Math.floor(services.timeHolder.getTimeSec() - start));
  thing.cd_start = start;
}

function burst(thing: Thing): void {
  const before = thing.snapshot();
  thing.ctrl?.show('bubble burst');
  services.thingManager.TurnThing(thing, BURST_BUBBLE);
  record(thing.boardID, (step) => step.update(thing.gridIndex).from(before).to(thing));
  if (services.dataManager.selectedIndex === thing.gridIndex) refreshDescription(thing);
}

const refreshDescription = ({ boardID, gridIndex }: Thing) =>
  services.eventMgr.emit(EVT.ITEM_DESCRIPTION_REFRESH, [boardID, gridIndex]);
