import { PropertyType } from '../../../src/net/schema/enums.ts';
import { currency, HOURGLASS, LUNCH_BOX, SILK_BAG, thing } from '../rewards.ts';

/** What boxes hold. Each set has six of these, so all are equally likely. */
export const blindBoxPrizes = [
  currency(PropertyType.Power, 10),
  currency(PropertyType.Power, 20),
  currency(PropertyType.Gold, 40),
  currency(PropertyType.Diamond, 1),
  currency(PropertyType.Diamond, 3),
  thing(LUNCH_BOX),
  thing(HOURGLASS),
  thing(SILK_BAG),
  thing(900),
];

/** What a player gets once a number of boxes in his set are open, whoever opened them. */
export const blindBoxSteps = [
  { OpenCount: 2, Award: currency(PropertyType.Diamond, 1) },
  { OpenCount: 4, Award: currency(PropertyType.Diamond, 1) },
  { OpenCount: 6, Award: currency(PropertyType.Diamond, 2) },
];

/** friends' boxes that a player may open in a day */
export const FRIENDS_BOXES_A_DAY = 5;
