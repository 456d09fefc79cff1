import type { Rows } from '../Rows.ts';
import { cargo } from './cargo.ts';
import { producers } from './producers.ts';

export const Passiveprod: Rows<'Passiveprod'> = producers.flatMap(({ id, passive }) =>
  passive ? [{ ID: id, Passive: cargo(passive) }] : [],
);
