import { i18n } from '../../ui/i18n/i18n.ts';

/**
 * How a discount is written, with what may stand smaller apart. The label is the price in tenths of the full one, as
 * Chinese shops write it; others tell what is saved.
 */
export function discountParts(label: string): [large: string, small: string] {
  if (i18n.language !== 'zh') return [`-${Math.round(100 - 10 * Number(label))}%`, ''];
  const [whole = '', rest] = label.split('.');
  return [whole, `${rest ? `.${rest}` : ''}折`];
}

/** What a good costs without its discount; null when it has none. */
export const fullPrice = (price: number, label: string): number | null =>
  Number(label) > 0 ? (price * 10) / Number(label) : null;
