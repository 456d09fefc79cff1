import { services } from '../core/services.ts';
import { ConfigLoader } from '../core/tables/ConfigLoader.ts';
import { tableMessages } from '../net/schema/tables.ts';

/** Reads what kinds of things there are, for scenes in which nobody logs in. */
export async function loadThings(): Promise<void> {
  const table = await new ConfigLoader('Thing', tableMessages.Thing).get();
  if (table) services.tableProcessors.Thing?.(table);
}
