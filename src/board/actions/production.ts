/*
 * Turns a producer's contents into new things, either on a tap or when an active producer emits by
 * itself. Both ways first check that there is content, that the producer may work and that a
 * product is known, then share one step that picks the product, lowers the content and has the
 * thing made. A product dictated by the server goes before the producer's own list. When neither
 * is at hand, a list is fetched and this attempt brings nothing.
 */
import { services } from '../../core/services.ts';
import { SCENARIO, THING_STATUS } from '../../net/schema/configEnums.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import type { ThingPos } from '../../net/schema/gen/gamesrv.ts';
import { toast } from '../../ui/tips/toast.ts';
import { endTutorialStep } from '../guide/tutorial.ts';
import { PROD_TYPE, type ProdType } from '../producer/PROD_TYPE.ts';
import type { Producer } from '../producer/Producer.ts';
import type { Thing } from '../Thing.ts';
import { fetchProducts } from './sequences.ts';

/** The product that the server dictates for the first ones of a category. */
function dictated({ attr }: Thing): ThingPos | undefined {
  const { prodCtrlSet, prodCtrlMap } = services.dataManager;
  return prodCtrlSet.has(attr.category) ? prodCtrlMap.get(attr.category)?.[0] : undefined;
}
function takeDictated({ attr }: Thing): void {
  const { dataManager } = services;
  const left = dataManager.prodCtrlMap.get(attr.category);
  left?.shift();
  // A category leaves the set with its last entry, and from then on its producers use their own
  // lists.
  if (!left?.length) dataManager.prodCtrlSet.delete(attr.category);
  if (dataManager.isGuideProduce()) endTutorialStep();
}

/** Sends the next product out and counts it. */
function emit(thing: Thing, prod: Producer, type: ProdType): void {
  // Only looked up here; the entry is removed after the thing has been made.
  const order = dictated(thing);
  const { ThingID, Status } = order
    ? { ThingID: order.ID, Status: THING_STATUS.THING_STATUS_NORMAL }
    : prod.getProduct(type);
  const active = type === PROD_TYPE.ACTIVE;
  prod.reduceContent(type);
  thing.ctrl?.show('produced');
  services.thingManager.produceThing(thing, ThingID, Status, active, order?.Pos ?? -1, active);
  // A dictated product leaves the producer's own list untouched, so that list goes on later where
  // it stood.
  if (order) takeDictated(thing);
  else if (type === PROD_TYPE.PASSIVE && prod.state[type].content === 0 && prod.turnTo)
    return; // its list ends with it
  else prod.consumeProduceID(type);
}

/** A tap on a producer. Tells whether that used it up. */
export function producePassively(thing: Thing): boolean {
  const { prod, board } = thing;
  const state = prod?.state[PROD_TYPE.PASSIVE];
  if (!prod || !board || !state) return false;
  if (state.content <= 0) {
    thing.ctrl?.show('refused');
    return false;
  }

  const isReady = prod.canProduce(PROD_TYPE.PASSIVE, thing.gridIndex);
  // A dictated product makes up for an empty list.
  if (!isReady || !(dictated(thing) || state.curProduceThings.length)) {
    if (prod.lacksPower) lackPower();
    // Taps during a running request don't send another, as fetchProducts hands back the pending
    // one.
    if (!state.curProduceThings.length) fetchProducts(thing, PROD_TYPE.PASSIVE);
    thing.ctrl?.show('refused');
    return false;
  }
  // Taken after all refusals, so a refused tap costs no power.
  if (prod.attr.power && !board.isInfinitePower) services.dataManager.property.power -= 1;
  emit(thing, prod, PROD_TYPE.PASSIVE);
  if (state.content > 0) return false;
  if (prod.turnTo) thing.turn(prod.turnTo, true);
  // A producer that turned into something else is not used up.
  return !prod.turnTo && thing.attr.can_use;
}

function lackPower(): void {
  if (services.guideManager?.checkOnceGuide(UserGuidesType.PowerEmptyGuides)) return;
  if (services.dataManager.audit) toast('merge.not_enough_power_msg');
  else services.popupManager?.broker.arise(SCENARIO.LACK_POWER);
}

/** Tells whether an active producer emitted one thing. */
export function produceActively(thing: Thing): boolean {
  const { prod } = thing;
  const state = prod?.state[PROD_TYPE.ACTIVE];
  if (!prod || !state || state.content <= 0 || !prod.canProduce(PROD_TYPE.ACTIVE, thing.gridIndex)) return false;
  if (!dictated(thing) && !state.curProduceThings.length) {
    // When the list arrives, the fetch calls checkActiviate, so nothing has to be repeated here.
    fetchProducts(thing, PROD_TYPE.ACTIVE);
    return false;
  }
  emit(thing, prod, PROD_TYPE.ACTIVE);
  return true;
}
