/*
 * Puts a producer's cargo into the table's Passive shape: without `recover` it refills completely,
 * without `coolDown` it gets 0, and product keys, strings in JavaScript, become numbers.
 */
import type { Row } from '../../../src/net/schema/tables.ts';
import type { producers } from './producers.ts';

type Cargo = NonNullable<(typeof producers)[number]['passive']>;

/** seconds of cool-down that a diamond buys */
const SECONDS_PER_DIAMOND = 60;

export const cargo = ({ full, recover = full, coolDown = 0, products }: Cargo): Row<'Passiveprod'>['Passive'] => ({
  CD: coolDown,
  Recover: recover,
  RecoverRate: SECONDS_PER_DIAMOND,
  Full: full,
  Produce: Object.entries(products).map(([kind, Weight]) => ({ ID: Number(kind), Weight })),
});
