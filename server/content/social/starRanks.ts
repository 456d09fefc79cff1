import { PropertyType } from '../../../src/net/schema/enums.ts';
import type { Text } from '../board/chains.ts';
import { signed } from './letters.ts';

// The rankings by stars: of the players, and of the regions by what their players earn in a week.

/** how many of all players the ranking shows at most */
export const BEST_SHOWN = 100;

/** What the best three regions bring to whoever earned a star for them. */
export const regionRewards = [60, 40, 20].map((Num) => ({ Type: PropertyType.Diamond, Num }));

/** the key of the letter that brings it */
export const regionLetter = (rank: number) => `region_rank.${rank}`;

const letters: readonly (readonly [title: Text, text: Text])[] = [
  [
    ['第一名！', 'First place!'],
    signed(
      [
        '汪！你的星队拿了第一名！每颗星星都算数，你的也在里面。奖品放在这封信里了，快拆开吧！',
        "Woof! Your region's stars took first place! Every single one counted, and some of them were yours. The prize is in this letter!",
      ],
      'dog',
    ),
  ],
  [
    ['第二名！', 'Second place!'],
    signed(
      [
        '您好！严格来说，第二名就是第一名的邻居。您的星队干得漂亮，奖品随信附上。',
        'Good day! Strictly speaking, second place lives right next door to first. Your region did very well. The prize is enclosed.',
      ],
      'boy',
    ),
  ],
  [
    ['第三名！', 'Third place!'],
    signed(
      [
        '亲爱的，你的星队站上了领奖台！我在台下鼓掌，茶都洒了。奖品收好，下周再来！',
        'My dear, your region made it onto the podium! I clapped so hard that I spilled my tea. Keep the prize, and see you next week!',
      ],
      'granny',
    ),
  ],
];
export const regionTexts: Record<string, Text> = Object.fromEntries(
  letters.flatMap(([title, text], i) => [
    [regionLetter(i + 1), title],
    [`${regionLetter(i + 1)}.text`, text],
  ]),
);
