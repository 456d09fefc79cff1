import type { Component, Props } from '../../engine/Component.ts';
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

/** The label comes first, for whoever changes it. */
type Parts = [Label, ...Component[]];

/** The parts of a node that shows a text: node('name', {…}, label('5', { fontSize: 30 })). */
export function label(text: string, { outline, ...look }: Look = {}): Parts {
  return outlined(make(Label, { ...look, text }), outline);
}

/** The same for the text of a key, which follows the language. */
export function text(key: TextKey, { outline, ...look }: Look = {}): Parts {
  const type = i18n.t(key).includes('<') ? RichText : Label;
  return [...outlined(make(type, look), outline), make(LocalizedLabel, { key })];
}

const outlined = (label: Label, color: number | undefined): Parts =>
  color === undefined ? [label] : [label, make(Outline, { color })];
