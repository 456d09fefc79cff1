import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import type { ItemAttr } from '../kinds/ItemAttr.ts';
import type { ProducerAttr } from '../kinds/ProducerAttr.ts';
import type { ThingAttr } from '../kinds/ThingAttr.ts';

/** jigsaw pieces, which end with their promotion */
export const JIGSAW_PIECES: readonly number[] = [1001, 1002];

const logger = () => new Logger('Kinds');

/** The kind with an id, or the one of a category and level; a level of 0 or less asks for the highest. */
export function findThingAttr(id: number): ThingAttr | undefined;
export function findThingAttr(category: number, level: number): ThingAttr | undefined;
export function findThingAttr(first: number, level?: number): ThingAttr | undefined {
  const { thingAttrTable } = services.dataManager;
  if (level === undefined) return thingAttrTable.find(({ id }) => id === first);
  const chain = thingAttrTable.filter(({ category }) => category === first);
  if (level > 0) return chain.find((attr) => attr.level === level);
  const top = Math.max(...chain.map((attr) => attr.level));
  return chain.find((attr) => attr.level === top);
}

/** The kind one level below; the first of a chain has none. */
export const findLowerKind = (kind: ThingAttr | undefined): ThingAttr | undefined =>
  kind && kind.level > 1 ? findThingAttr(kind.category, kind.level - 1) : undefined;

/** The highest level that a category reaches from a level on without a gap. */
export function findThingMaxLevel(category: number, level: number): number {
  let next = level;
  while (findThingAttr(category, Math.max(next, 1))) next++;
  return next - 1;
}

/** The kinds of a chain, from its first level on. */
export const levelsOf = (category: number): ThingAttr[] =>
  Array.from({ length: findThingMaxLevel(category, 1) }, (_, i) => findThingAttr(category, i + 1)!);

export function findThingCatNLevel(id: number): [category: number, level: number] | [undefined, undefined] {
  const attr = findThingAttr(id);
  if (attr) return [attr.category, attr.level];
  logger().error('thing not found! id:', id);
  return [undefined, undefined];
}

export const findItemAttr = (id: number): ItemAttr | undefined =>
  services.dataManager.itemAttrTable.find((attr) => attr.id === id);

export const findProducerAttr = (id: number): ProducerAttr | undefined =>
  services.dataManager.producerAttrTable.find((attr) => attr.id === id);

/** What two things of a kind become: the next level, or the first of the category in which theirs goes on. */
export function findMergeResult({ category, level }: ThingAttr): ThingAttr | undefined {
  const next = findThingAttr(category, level + 1);
  if (next) return next;
  const change = services.dataManager.category.find((row) => row.Category === category)?.Change;
  return change ? findThingAttr(change, 1) : undefined;
}

/** The producers that bring a kind, and those of the collection book's open chain that turn into them. */
export function getProduce({ id }: ThingAttr): number[] {
  const shown = services.bookModule.getThings();
  return services.dataManager.producerAttrTable.flatMap(({ id: producer, product, turn_to }) => [
    ...(product.includes(id) ? [producer] : []),
    ...shown.filter((kind) => kind === turn_to).map(() => producer),
  ]);
}

export function getAllProduce(attr: ThingAttr): number[] {
  const producers = getProduce(attr);
  if (attr.from && !producers.includes(attr.from.id)) producers.push(attr.from.id);
  return producers;
}
