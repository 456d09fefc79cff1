/** A point of power grows in this time, in milliseconds. */
export const POWER_GROWTH = 120_000;
/** What one exchange of diamonds brings. */
export const EXCHANGED_POWER = 60;
/** Diamonds for each exchange of a day, the last price for all further ones: that is what power costs everywhere. */
export const powerPrices = [10, 15, 20, 25, 30];
