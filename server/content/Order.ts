import type { Rows } from './Rows.ts';

export const Order: Rows<'Order'> = [];
