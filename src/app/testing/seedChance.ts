import { onTestFinished } from 'vitest';
import { seededRandom } from '../../../server/random.ts';

/** All chance comes from a seed until the test ends, so that a failure comes back. */
export function seedChance(seed: number): void {
  const { random } = Math;
  Math.random = seededRandom(seed); // a spy would keep a note of each of many million calls
  onTestFinished(() => {
    Math.random = random;
  });
}
