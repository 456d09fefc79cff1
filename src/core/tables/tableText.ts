import { services } from '../services.ts';

/** A text of a table in the player's language: the one at its key, or the plain one where it has no key. */
export const tableText = (key: string | undefined, plain: string | undefined): string | undefined =>
  key ? services.tableManager.getServerI18NRes()[key] : plain;

/** A text that may be the key of one in the player's language, where a table or a letter has only one for all. */
export function textOrKey(text: string): string {
  const texts = services.tableManager.getServerI18NRes();
  return Object.hasOwn(texts, text) ? texts[text]! : text;
}
