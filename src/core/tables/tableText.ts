import { services } from '../services.ts';

/** A text of a table in the player's language: the one at its key, or the plain one where it has no key. */
export const tableText = (key: string | undefined, plain: string | undefined): string | undefined =>
  key ? services.tableManager.getServerI18NRes()[key] : plain;
