import { i18n } from '../../ui/i18n/i18n.ts';

// A discount is kept as the price in tenths of the full one: "1.5" for 15% of it. No label stands for the full price.

/** 30 as 30.00 */
export const inFull = (price: number): string => `${price}.00`;

export const withoutDiscount = (price: number, label: string): number => (price * 10) / (Number(label) || 10);

/** The same in whole units. */
export const fullPrice = (price: number, label: string): string =>
  // a tenth is a little less or more than it is written
  inFull(Math.floor(withoutDiscount(price, label) + 1e-6));

/**
 * The label in its large and its small part: "1" and ".5". Chinese players count in tenths of the price, all others in
 * percent that they save.
 */
export function discountParts(label: string): [head: string, body: string] {
  if (i18n.language !== 'zh') return [`${Math.round(100 - 10 * (Number(label) || 10))}`, '%'];
  const [head = '', body] = label.split('.');
  return [head, body ? `.${body}` : ''];
}

/** The same for a seal that doesn't say what it counts: "1" and ".5折", or "-85" and "%". */
export function discountMark(label: string): [head: string, body: string] {
  const [head, body] = discountParts(label);
  return i18n.language === 'zh' ? [head, `${body}折`] : [`-${head}`, body];
}
