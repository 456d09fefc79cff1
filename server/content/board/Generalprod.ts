import type { Rows } from '../Rows.ts';
import { producers } from './producers.ts';

export const Generalprod: Rows<'Generalprod'> = producers.map(({ id, power, turnsInto }) => ({
  ID: id,
  Power: power ? 1 : 0,
  Turnto: turnsInto,
}));
