/*
 * Finds a row of a content table by its ID, through an index that is built at the first search in
 * that table and kept for later ones.
 */
import type { Row, Tables } from '../../src/net/schema/tables.ts';
import { content } from './content.ts';
import type { Rows } from './Rows.ts';

/**
 * Only tables whose rows have a numeric ID pass; the others turn into never and drop out of the
 * union.
 */
type WithId = { [Name in keyof Tables]: Row<Name> extends { ID: number } ? Name : never }[keyof Tables];

const indexes = new Map<string, Map<number, unknown>>();

/** The row of a table that has this `ID`. */
export function findRow<Name extends WithId>(table: Name, id: number): Rows<Name>[number] | undefined {
  let index = indexes.get(table);
  if (!index) {
    // Of rows with the same ID the last one is found. Rows added to the table after this are not
    // seen.
    index = new Map((content[table] as { ID: number }[]).map((row) => [row.ID, row]));
    indexes.set(table, index);
  }
  return index.get(id) as Rows<Name>[number] | undefined;
}
