import { en } from './en.ts';
import { zh } from './zh.ts';

/** What every language's table holds: the groups and members of the Chinese one, lines where it has lines. */
export type Texts = {
  readonly [G in keyof typeof zh]: {
    readonly [M in keyof (typeof zh)[G]]: (typeof zh)[G][M] extends string ? string : readonly string[];
  };
};

/** a text, lines that are shown one after another, or a group of these */
export type TextNode = string | readonly string[] | { readonly [name: string]: TextNode };

/** The tables by language code. */
export const languages: Record<string, TextNode> = { zh, en };

type KeyOf<T, Value> = {
  [G in keyof T & string]: {
    [M in keyof T[G] & string]: T[G][M] extends Value ? `${G}.${M}` : never;
  }[keyof T[G] & string];
}[keyof T & string];

/** a key of one text, or of one line of a list */
export type TextKey = KeyOf<Texts, string> | `${ListKey}[${number}]`;
/** a key of lines that are shown one after another */
export type ListKey = KeyOf<Texts, readonly string[]>;
export type Key = TextKey | ListKey;
