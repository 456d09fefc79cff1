import type { Texts } from './languages.ts';
import { zh } from './zh.ts';

type Keys = {
  readonly [G in keyof Texts & string]: {
    readonly [M in keyof Texts[G] & string as Uppercase<`${G}_${M}`>]: `${G}.${M}`;
  };
}[keyof Texts & string];
type All<U> = (U extends unknown ? (u: U) => void : never) extends (all: infer I) => void ? I : never;

/** A constant for each key: MERGE_BAG_FULL_MSG holds "merge.bag_full_msg". */
export const i18nKeys = Object.fromEntries(
  Object.entries(zh).flatMap(([group, members]) =>
    Object.keys(members).map((member) => [`${group}_${member}`.toUpperCase(), `${group}.${member}`]),
  ),
) as All<Keys>;
