/** All entries of some records as one. What stands in two of them is a mistake, since only one would count. */
export function join<T extends object>(records: T[]): T {
  const joined = {} as T;
  for (const record of records) {
    const double = Object.keys(record).find((key) => key in joined);
    if (double) throw new Error(`${double} is there twice`);
    Object.assign(joined, record);
  }
  return joined;
}
