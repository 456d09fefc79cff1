import { PropertyType, UniPropType } from '../../src/net/schema/enums.ts';

const currency = (ID: PropertyType, Num: number) => ({ Type: UniPropType.UniPropTypeProperty, ID, Num });
const thing = (ID: number, Num = 1) => ({ Type: UniPropType.UniPropTypeThing, ID, Num });

/** What boxes hold. Each set has six of these, so all are equally likely. */
export const blindBoxPrizes = [
  currency(PropertyType.Power, 10),
  currency(PropertyType.Power, 20),
  currency(PropertyType.Gold, 40),
  currency(PropertyType.Diamond, 1),
  currency(PropertyType.Diamond, 3),
  thing(530),
  thing(560),
  thing(800),
  thing(900),
];

/** What a player gets when so many boxes of his set were opened, by whomever. */
export const blindBoxSteps = [
  { OpenCount: 2, Award: currency(PropertyType.Diamond, 1) },
  { OpenCount: 4, Award: currency(PropertyType.Diamond, 1) },
  { OpenCount: 6, Award: currency(PropertyType.Diamond, 2) },
];

/** friends' boxes that a player may open in a day */
export const FRIENDS_BOXES_A_DAY = 5;
