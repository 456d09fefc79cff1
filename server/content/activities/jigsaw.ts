import { PropertyType } from '../../../src/net/schema/enums.ts';
import type { Text } from '../board/chains.ts';
import { CHEST, currency, thing } from '../rewards.ts';

/** What merges drop for the jigsaw: a piece, and a special one that is always missing. */
export const [PIECE, SPECIAL_PIECE] = [1001, 1002];

/** With these a day's play brings about one picture. */
export const jigsawTerms = {
  /** how many merges it takes for one to drop a thing */
  mergesAThing: 20,
  /** how many things there are for each special one, and how many pieces for each joker */
  thingsASpecial: 10,
  piecesAJoker: 10,
  /** merges for which it is known ahead what they drop */
  mergesAhead: 40,
  /** what becomes of each piece that is left at the end */
  powerAPiece: 2,
  picturesADay: 1,
  /** how many pieces friends may exchange in a day */
  requestsADay: 5,
  receivedADay: 3,
  sentADay: 3,
};

/** The box of a finished picture. */
export const pictureBox = [
  currency(PropertyType.Power, 20),
  currency(PropertyType.Gold, 60),
  currency(PropertyType.Diamond, 2),
  thing(CHEST),
];

export const jigsawTexts: Record<string, Text> = {
  'jigsaw.end': ['剩下的拼图', 'The last pieces'],
  'jigsaw.end.text': [
    '汪！拼图收起来了。沙发底下还有几片，我都找到啦，换成了体力给你。有一片有点湿。别问。\n\n—— 球球',
    "Woof! The jigsaw is back in its box. I found your last pieces under the sofa and turned them into energy. One is a bit wet. Don't ask.\n\n— Fluffy",
  ],
};
