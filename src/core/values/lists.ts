// What the language's own lists lack. Functions, since methods of these names could clash with later ones of its own.

export const clone = <T>(list: readonly T[]): T[] => [...list];
export const isEmpty = (list: readonly unknown[]): boolean => list.length === 0;
/** -1 for an empty list */
export const getRandomIndex = (list: readonly unknown[]): number =>
  list.length ? Math.floor(Math.random() * list.length) : -1;
export const getRandomItem = <T>(list: readonly T[]): T | undefined => list[getRandomIndex(list)];
/** A missing value is in no list. */
export const contains = <T>(list: readonly T[], value: T): boolean =>
  value !== undefined && value !== null && list.includes(value);
export const containsAll = <T>(list: readonly T[], others: readonly T[]): boolean =>
  others.every((other) => contains(list, other));
export const findAllByProperty = <T, K extends keyof T>(list: readonly T[], name: K, value: T[K]): T[] =>
  list.filter((entry) => entry[name] === value);
export const findOneByProperty = <T, K extends keyof T>(list: readonly T[], name: K, value: T[K]): T | undefined =>
  list.find((entry) => entry[name] === value);

/** Takes out every occurrence and tells how many there were; 0, "" and the like are left in. */
export function remove<T>(list: T[], value: T): number {
  if (!value) return 0;
  const before = list.length;
  for (let i = before - 1; i >= 0; i--) if (list[i] === value) list.splice(i, 1);
  return before - list.length;
}

/** A copy in random order. */
export function shuffle<T>(list: readonly T[]): T[] {
  const copy = [...list];
  for (const i of copy.keys()) {
    const other = getRandomIndex(copy);
    [copy[i], copy[other]] = [copy[other]!, copy[i]!];
  }
  return copy;
}
