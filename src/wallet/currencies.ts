/*
 * Brings amounts from server replies into the wallet's property store and tells listeners about
 * them through PROPERTY_UPDATED. Replies come in two shapes, PropertyItem and UniProp, and both
 * end in the same few functions. One group of functions takes totals, which replace the stored
 * amount, and the other takes deltas, which are added to it. Mixing the two up would count an
 * amount twice or lose it.
 */
import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import { PropertyType, UniPropType } from '../net/schema/enums.ts';
import type { PropertyItem, UniProp } from '../net/schema/gen/gamesrv.ts';

/** as replies bring them: what is missing counts as empty */
export type List<T> = readonly T[] | null | undefined;

/** What the wallet keeps an amount of. */
const isKept = (type: number): boolean =>
  type > PropertyType.None && type < PropertyType.Max && type !== PropertyType.PowerLimit;

/**
 * Other kinds of UniProp are dropped, since just for this kind is the ID a PropertyType.
 */
const currenciesOf = (props: List<UniProp>): UniProp[] =>
  (props ?? []).filter(({ Type }) => Type === UniPropType.UniPropTypeProperty);

// The server's totals

/** Takes over the server's total. One that the wallet already shows changes nothing. */
export function changePropertyNum(type: PropertyType, total: number, emitEvents = true): void {
  const { dataManager, eventMgr } = services;
  // The power limit lives in a field of its own and is set without an event. Types outside the
  // kept range fall through both branches and are ignored.
  if (type === PropertyType.PowerLimit) dataManager.powerRecoverLimit = total;
  else if (isKept(type) && total !== dataManager.property.getProperty(type)) {
    // Stored before the event goes out, so that a listener which reads the store finds the new
    // total.
    dataManager.property.setProperty(type, total);
    if (emitEvents) eventMgr.emit(EVT.PROPERTY_UPDATED, type);
  }
}

/**
 * For first filling the store: the totals are taken over without events.
 */
export function initPropertyItem(items: List<PropertyItem>): void {
  for (const { Type, Num } of items ?? []) changePropertyNum(Type, Num, false);
}

export function changePropertyItem(items: List<PropertyItem>): void {
  for (const { Type, Num } of items ?? []) changePropertyNum(Type, Num);
}

export function changePropertyItemUnify(props: List<UniProp>): void {
  changePropertyByUniProps(props);
}

export function changePropertyByUniProps(props: List<UniProp>, emitEvents = true): void {
  for (const { ID, Num } of currenciesOf(props)) changePropertyNum(ID, Num, emitEvents);
}

/** The crystals of a submitted order fly to the top bar, which therefore isn't told here. */
export function changeCrystalByOrderCommitRsp(reply: { CurrProps?: List<UniProp> }): void {
  const { property } = services.dataManager;
  for (const { ID, Num } of currenciesOf(reply.CurrProps)) {
    // Other currencies in the reply are passed over here, and so is a crystal total that is
    // already stored.
    if (ID !== PropertyType.Crystal || Num === property.crystal) continue;
    property.setCrystal(Num);
    services.eventMgr.emit(EVT.PROPERTY_UPDATED, PropertyType.Crystal);
  }
}

// Changes that the server confirms later

function add(type: PropertyType, delta: number, emitEvents: boolean): void {
  // Works on the amount stored now: 100 with a delta of -30 becomes 70. There is no lower bound
  // here, and a delta of 0 still sends the event if events are wanted.
  const { property } = services.dataManager;
  property.setProperty(type, property.getProperty(type) + delta);
  if (emitEvents) services.eventMgr.emit(EVT.PROPERTY_UPDATED, type);
}

export function changePropertyNumByDelta(type: PropertyType, delta: number): void {
  // KtvScore is changed silently; the other kept types send the event.
  if (type === PropertyType.PowerLimit) services.dataManager.increasePowerRecoverLimit(delta);
  else if (isKept(type)) add(type, delta, type !== PropertyType.KtvScore);
}

export function changePropertyByUniPropDelta(props: List<UniProp>): void {
  for (const { ID, Num } of currenciesOf(props)) changePropertyNumByDelta(ID, Num);
}

/**
 * Differs from changePropertyNumByDelta in two ways: the power limit is skipped, and KtvScore
 * sends its event too.
 */
export function changePropertyItemIncre(items: List<PropertyItem>): void {
  for (const { Type, Num } of items ?? []) if (isKept(Type)) add(Type, Num, true);
}
