import type { Rows } from '../Rows.ts';
import { cargo } from './cargo.ts';
import { producers } from './producers.ts';

export const Activeprod: Rows<'Activeprod'> = producers.flatMap(({ id, active }) =>
  active ? [{ ID: id, Active: cargo(active) }] : [],
);
