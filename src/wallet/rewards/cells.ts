import type { ThingAttr } from '../../board/kinds/ThingAttr.ts';
import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import { type PropertyType, UniPropType } from '../../net/schema/enums.ts';
import type { AddThingItem, PropertyItem, UniProp } from '../../net/schema/gen/gamesrv.ts';

/** currencies from here on stand for what activities count */
const ACTIVITY_PROPS = 4000;

/** What one cell of a reward panel shows. */
export interface Cell {
  readonly Type: UniPropType;
  readonly ID: number;
  readonly ImageID: number;
  readonly count: string;
}

/** A kind of thing by its id, its table row or the name of its picture, or several of one. */
export type ThingReward = number | ThingAttr | string | AddThingItem;
/** A suit, as the only universal record among these. */
export type SuitReward = Pick<UniProp, 'Type' | 'ID' | 'Num'>;

export const cellOf = ({ Type, ID, Num, ImageID }: UniProp): Cell =>
  Type === UniPropType.UniPropTypeProperty
    ? currencyCell({ Type: ID, Num })
    : { Type, ID, ImageID, count: Formatter.formatNumberWithSplit(Num) };

export function currencyCell({ Type, Num }: PropertyItem): Cell {
  const isProp = Type > ACTIVITY_PROPS;
  return {
    Type: isProp ? UniPropType.UniPropTypeAct : UniPropType.UniPropTypeProperty,
    ID: isProp ? Type - ACTIVITY_PROPS : Type,
    ImageID: 1,
    count: Formatter.formatNumberWithSplit(Num),
  };
}
const plain = (Type: UniPropType, ID: number, Num: number): Cell => ({ Type, ID, ImageID: 1, count: `${Num}` });

/** Plain ids are counted, each kind at its first place; all else stays apart. */
export function thingCells(things: readonly ThingReward[]): Cell[] {
  return things.flatMap((thing, i) => {
    if (typeof thing === 'number')
      return things.indexOf(thing) < i ? [] : [thingCell(thing, things.filter((other) => other === thing).length)];
    if (typeof thing === 'string') {
      const [category = 0, level = 0] = thing.split('-').map(Number);
      return [thingCell(services.dataManager.findThingAttr(category, level)?.id ?? 0, 1)];
    }
    return ['Num' in thing ? thingCell(thing.ID, thing.Num) : thingCell(thing.id, 1)];
  });
}
const thingCell = (id: number, count: number) => plain(UniPropType.UniPropTypeThing, id, count);
export const frameCell = (id: number): Cell => plain(UniPropType.UniPropAvatarFrame, id, 1);
export const suitCell = ({ ID, Num }: SuitReward): Cell => plain(UniPropType.UniPropDressSuit, ID, Num);

export const currencyOf = ({ Type, ID }: Cell): PropertyType | null =>
  Type === UniPropType.UniPropTypeProperty ? ID : null;

/** Entries of the same kind become one, at the place of the first. */
export function merged(props: readonly UniProp[]): UniProp[] {
  const made = new Map<string, UniProp>();
  for (const prop of props) {
    const key = `${prop.Type} ${prop.ID}`;
    const first = made.get(key);
    made.set(key, { ...(first ?? prop), Num: (first?.Num ?? 0) + prop.Num });
  }
  return [...made.values()];
}

export function mergedThings(things: readonly AddThingItem[]): AddThingItem[] {
  const counts = new Map<number, number>();
  for (const { ID, Num } of things) counts.set(ID, (counts.get(ID) ?? 0) + Num);
  return [...counts].map(([ID, Num]) => ({ ID, Num }));
}

/** Full pages, and the rest on the last one, of which there is always one. */
export function pagesOf<T>(list: readonly T[], size: number): T[][] {
  const pages = [list.slice(0, size)];
  for (let at = size; at < list.length; at += size) pages.push(list.slice(at, at + size));
  return pages;
}
