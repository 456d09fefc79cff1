import type { Props } from '../../engine/Component.ts';
import { Label, RichText } from '../../engine/Label.ts';
import { Outline } from '../../engine/Outline.ts';
import { make } from '../../engine/prefab.ts';
import { i18n } from '../i18n/i18n.ts';
import type { TextKey } from '../i18n/languages.ts';
import { LocalizedLabel } from '../LocalizedLabel.ts';

export interface Look extends Props<Label> {
  /** the colour of a line around the letters */
  outline?: number;
}

/** A text for a node: node('name', {…}, label('5', { fontSize: 30 })). */
export function label(text: string, { outline, ...look }: Look = {}, type = Label): Label {
  const made = make(type, { ...look, text });
  if (outline !== undefined) made.companions = [make(Outline, { color: outline })];
  return made;
}

/** The same for the text of a key, which follows the language. */
export function text(key: TextKey, look?: Look): Label {
  const made = label('', look, i18n.t(key).includes('<') ? RichText : Label);
  made.companions = [...made.companions, make(LocalizedLabel, { key })];
  return made;
}
