/** The shop's tab in the bingo popup. */
export const SHOP = 2;
