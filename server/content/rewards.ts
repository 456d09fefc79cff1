import { BOARD_ID, type PropertyType, UniPropType } from '../../src/net/schema/enums.ts';

/** Currencies and things as rewards hold them. Things wait in the gift queue of their board. */
export const currency = (ID: PropertyType, Num: number) => ({ Type: UniPropType.UniPropTypeProperty, ID, Num });
export const thing = (ID: number, Num = 1, BoardID = BOARD_ID.MAIN) => ({
  Type: UniPropType.UniPropTypeThing,
  ID,
  Num,
  BoardID,
});

/** The kinds that most features give away. */
export const [LUNCH_BOX, HOURGLASS, SILK_BAG, CHEST] = [530, 560, 800, 911] as const;
