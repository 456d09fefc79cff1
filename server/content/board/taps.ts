import { Category } from './Category.ts';
import { chains } from './chains.ts';
import { producers } from './producers.ts';

const chainOf = new Map(chains.flatMap((chain) => chain.levels.map((_, i) => [chain.firstId + i, chain] as const)));
const producerOf = new Map(producers.map((producer) => [producer.id, producer]));
const continued = Category.filter(({ Change }) => Change);

export const categoryOf = (kind: number) => chainOf.get(kind)!.category;
/** how many things of level 1 go into it */
const parts = (kind: number) => 2 ** (kind - chainOf.get(kind)!.firstId);

/** What a producer brings on average until it has been tapped once, with the taps on what came out and is opened. */
function yieldOf(producer: number): { taps: number; parts: Record<number, number> } {
  const { products } = producerOf.get(producer)!.passive!;
  const total = Object.values(products).reduce((sum, weight) => sum + weight, 0);
  const all = { taps: 1, parts: {} as Record<number, number> };
  const add = (category: number, count: number) => {
    all.parts[category] = (all.parts[category] ?? 0) + count;
  };
  for (const [id, weight] of Object.entries(products)) {
    const kind = Number(id);
    const share = weight / total;
    add(categoryOf(kind), share * parts(kind));
    const opened = producerOf.get(kind);
    if (!opened?.usedUp) continue;
    const inner = yieldOf(kind);
    all.taps += share * opened.passive!.full * inner.taps;
    for (const [category, count] of Object.entries(inner.parts))
      add(Number(category), share * opened.passive!.full * count);
  }
  return all;
}

/** The first producer of each chain, and how many taps on it bring a thing of level 1, by category. */
const sources = producers
  .filter(({ id, passive }) => passive?.coolDown && !producerOf.get(id - 1)?.passive?.coolDown)
  .map(({ id }) => {
    const { taps, parts } = yieldOf(id);
    const costs = Object.fromEntries(Object.entries(parts).map(([category, count]) => [category, taps / count]));
    for (const { Category, Change } of continued)
      if (costs[Category!])
        costs[Change!] = Math.min(
          costs[Change!] ?? Infinity,
          costs[Category!]! * 2 ** chains.find(({ category }) => category === Category)!.levels.length,
        );
    return { id, costs };
  });

/** Taps on the simplest producers until all the things are there. What one producer brings comes side by side. */
export function tapsFor(kinds: number[]): number {
  const wanted = new Map<number, number>();
  for (const kind of kinds) {
    const category = categoryOf(kind);
    wanted.set(category, (wanted.get(category) ?? 0) + parts(kind));
  }
  const bySource = new Map<number, number>();
  for (const [category, count] of wanted) {
    const cost = ({ costs }: (typeof sources)[number]) => costs[category] ?? Infinity;
    const best = sources.reduce((a, b) => (cost(b) < cost(a) ? b : a));
    bySource.set(best.id, Math.max(bySource.get(best.id) ?? 0, cost(best) * count));
  }
  return [...bySource.values()].reduce((sum, taps) => sum + taps, 0);
}
