import { PropertyType, UniPropType } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { cardBoxes, cardGroups, cardId } from '../content/collections/cards.ts';
import { drawWeighted, seededRandom } from '../random.ts';

type Prop = Partial<UniProp>;

/** Whether the player's estate has come to a chapter. */
export const hasReached = ({ estate }: Account, [stage, chapter]: readonly [number, number]) =>
  estate.CurStageId > stage || (estate.CurStageId === stage && estate.ChapterId >= chapter);

/**
 * The cards with a number of stars in the groups that are open; the first group gives before the collection opens, too.
 */
const cardsOf = (account: Account, stars: number) =>
  cardGroups.flatMap(({ cards, chapter }, group) =>
    group === 0 || hasReached(account, chapter)
      ? cards.flatMap(([own], i) => (own === stars ? [cardId(group, i)] : []))
      : [],
  );

/** The stars of a card by the odds of its box. */
const drawStars = (odds: readonly number[], random: () => number): number =>
  1 + drawWeighted([...odds.keys()], (i) => odds[i]!, random);

/**
 * Draws what lies in a card box: the box, then its cards, each with a star for the first copy. Marks say what belongs to
 * what; they never come twice, since replies may put several rewards together.
 */
export function openBox(account: Account, box: Prop): Prop[] {
  const { cards: count, odds } = cardBoxes[box.ID!]!;
  const random = seededRandom(Number.parseInt(account.key.slice(0, 8), 16) + account.cardMarks);
  const Mark = ++account.cardMarks;
  const drawn = new Set<number>();
  const inside = Array.from({ length: count }, () => {
    const open = cardsOf(account, drawStars(odds, random));
    const ID = open[Math.floor(random() * open.length)]!;
    const card = { Type: UniPropType.UniPropTypeCard, ID, Num: 1, Mark: ++account.cardMarks, ParentMark: Mark };
    const isNew = !drawn.has(ID) && !account.goods[UniPropType.UniPropTypeCard]?.[ID];
    drawn.add(ID);
    const star = { Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Star, Num: 1, ParentMark: card.Mark };
    return isNew ? [card, star] : [card];
  });
  return [{ ...box, Num: 1, Mark }, ...inside.flat()];
}
