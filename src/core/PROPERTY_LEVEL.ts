/** The pictures of a currency. */
export enum PROPERTY_LEVEL {
  ICON = 1,
  POP = 2,
  MALL_1 = 11,
  MALL_2 = 12,
  MALL_3 = 13,
  MALL_4 = 14,
  MALL_5 = 15,
  MALL_6 = 16,
  MAX = 17,
}
