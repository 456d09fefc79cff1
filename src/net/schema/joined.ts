/** All entries of some records as one. It refuses a second entry of a name, which would silently replace the first. */
export function joined<T extends object>(...shares: readonly T[]): T {
  const all = {} as T;
  for (const share of shares) {
    const double = Object.keys(share).find((name) => Object.hasOwn(all, name));
    if (double) throw new Error(`there are two entries for ${double}`);
    Object.assign(all, share);
  }
  return all;
}
