/*
 * Supplies the Category table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Category: Rows<'Category'> = [];
