import type { Clip } from '../../engine/motion/Clip.ts';
import { clip, on, together } from '../../engine/motion/clips.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';

const [PITCH_X, PITCH_Y] = [250, 334];
/** how many cards stand in each row, from above */
const rows: readonly (readonly number[])[] = [[1], [2], [3], [2, 2], [3, 2]];
export const MOST_CARDS = rows.length;

/** seconds: from card to card, a flight, from the last landing to the first turn, from turn to turn, and a turn */
const [FOLLOWS, FLIES, WAITS, TURNS_AFTER, TURNS] = [0.12, 0.4, 0.15, 0.38, 0.26];
/** where the box stands */
const FROM = -560;

const placesOf = (inRows: readonly number[]) =>
  inRows.flatMap((count, row) =>
    Array.from({ length: count }, (_, i) => [
      (i - (count - 1) / 2) * PITCH_X,
      ((inRows.length - 1) / 2 - row) * PITCH_Y,
    ]),
  );

/** So many cards fly out of the box, and turn over one by one. */
function flight(count: number): Clip {
  const landed = (count - 1) * FOLLOWS + FLIES + WAITS;
  const length = landed + (count - 1) * TURNS_AFTER + 2 * TURNS;
  const share = (seconds: number) => seconds / length;
  const turnOf = (i: number) => landed + i * TURNS_AFTER;
  const moves = placesOf(rows[count - 1]!).map(([x = 0, y = 0], i) => {
    const [leaves, lands] = [share(i * FOLLOWS), share(i * FOLLOWS + FLIES)];
    const flies = clip('flies', length, {
      x: [
        [leaves, 0],
        [lands, x, 'quadOut'],
      ],
      y: [
        [leaves, FROM],
        [lands, y, 'backOut'],
      ],
      angle: [
        [leaves, x / 5],
        [lands, 0],
      ],
      scale: [
        [leaves, 0],
        [lands, 1, 'quadOut'],
      ],
    });
    const turn = turnOf(i);
    const turns = clip('turns', length, {
      scaleX: [
        [share(turn), 1],
        [share(turn + TURNS / 2), 0, 'quadIn'],
        [share(turn + TURNS), 1, 'backOut'],
      ],
    });
    return together(on(`card${i}`, flies), on(`card${i}/face`, turns));
  });
  return {
    ...together(...moves),
    events: moves.flatMap((_, i) => [
      { at: share(turnOf(i) + TURNS / 2), emit: 'card', detail: `${i + 1}` },
      { at: share(turnOf(i) + TURNS), emit: 'card', detail: `sg${i + 1}` },
    ]),
  };
}

/** "3ka" for three cards, and so on */
export const cardFlights: SkeletonData = {
  animations: Object.fromEntries(rows.map((_, i) => [`${i + 1}ka`, flight(i + 1)])),
};
