/** The seeds of random plays, which are others with `SEED=1000 npm run test:long`. */
export const seeds = (count: number): number[] =>
  Array.from({ length: count }, (_, i) => Number(import.meta.env.SEED ?? 1) + i);
