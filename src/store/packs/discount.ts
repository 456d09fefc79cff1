import { i18n } from '../../ui/i18n/i18n.ts';

/** 30 as 30.00 */
export const inFull = (price: number): string => `${price}.00`;

/** The price that a pack would have without its label, such as "1.5" for 15% of it; no label stands for the full one. */
export const fullPrice = (price: number, label: string): string =>
  // a tenth is a little less or more than it is written
  inFull(Math.floor((price * 10) / (Number(label) || 10) + 1e-6));

/**
 * The label in its large and its small part: "1" and ".5". Chinese players count in tenths of the price, all others in
 * percent that they save.
 */
export function discountParts(label: string): [head: string, body: string] {
  if (i18n.language !== 'zh') return [`${Math.round(100 - 10 * (Number(label) || 10))}`, '%'];
  const [head = '', body] = label.split('.');
  return [head, body ? `.${body}` : ''];
}
