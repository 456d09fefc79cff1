/** Seconds in which a counter changes by so much: 0.2 to 0.5, in tenths. */
export function rollTime(change: number): number {
  if (change >= 100) return 0.5;
  return change <= 1 ? 0.2 : Math.floor((change / 99) * 3 + 2) / 10;
}
