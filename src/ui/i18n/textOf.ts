import { i18n } from './i18n.ts';

/** A text that stands where it is used instead of in the tables. */
export type TextPair = readonly [chinese: string, english: string];

export const textOf = ([chinese, english]: TextPair): string => (i18n.language === 'zh' ? chinese : english);
