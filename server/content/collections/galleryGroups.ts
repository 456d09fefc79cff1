/*
 * Sorts the item categories of each board into named groups and flattens them into one list with
 * ids, from which the Gallery rows and the texts are made. A group's id comes from its board and
 * its place there, so reordering groups renumbers them.
 */
import { BOARD_ID, PropertyType } from '../../../src/net/schema/enums.ts';
import type { Text } from '../board/chains.ts';
import { currency } from '../rewards.ts';
import { Frame } from '../social/AvatarFrame.ts';

/**
 * What is written down by hand for a group; `id` and `board` are added in `galleryGroups`.
 */
interface Group {
  /**
   * Chinese first, then English.
   */
  name: Text;
  /** the kind whose picture stands for it */
  icon: number;
  /** for all of its things */
  stars: number;
  /**
   * Reaches the Gallery row in this order. No category stands in two groups.
   */
  categories: number[];
}

/** What each board's things are sorted into, in the order in which it is shown. */
const groups: { readonly [board: number]: readonly Group[] } = {
  [BOARD_ID.MAIN]: [
    { name: ['花园里外', 'In the Garden'], icon: 112, stars: 8, categories: [5, 12, 13] },
    { name: ['口袋与邮局', 'Pockets and Post'], icon: 27, stars: 6, categories: [3, 6, 7] },
    { name: ['书房', 'The Study'], icon: 136, stars: 4, categories: [4, 17, 18] },
    { name: ['食品柜', 'The Larder'], icon: 73, stars: 6, categories: [1, 8, 14, 16] },
    { name: ['音乐与玩具', 'Music and Toys'], icon: 149, stars: 4, categories: [2, 19] },
    { name: ['海边的家', 'House by the Sea'], icon: 100, stars: 6, categories: [11, 10] },
    { name: ['抬头看天', 'Look Up!'], icon: 80, stars: 4, categories: [9, 15] },
    { name: ['熬药与泡澡', 'Potions and Baths'], icon: 157, stars: 8, categories: [20, 21, 22] },
    { name: ['衣帽间', 'The Dressing Room'], icon: 202, stars: 8, categories: [23, 25, 24, 26, 27] },
    { name: ['奶奶的餐桌', "Granny's Table"], icon: 222, stars: 4, categories: [28, 29, 30] },
    { name: ['远方来的船', 'From Far Away'], icon: 637, stars: 8, categories: [31, 32, 33, 34] },
    { name: ['金光闪闪', 'All That Glitters'], icon: 525, stars: 4, categories: [102, 105, 101, 111] },
    { name: ['精力充沛', 'Wide Awake'], icon: 544, stars: 2, categories: [104, 103, 112] },
    { name: ['锦囊', 'Silk Bags'], icon: 803, stars: 3, categories: [108, 109] },
    { name: ['工具箱', 'The Toolbox'], icon: 911, stars: 6, categories: [106, 114, 113, 107, 110, 117, 115, 118] },
    { name: ['奖章与拼图', 'Medals and Jigsaws'], icon: 915, stars: 2, categories: [116, 119, 120] },
  ],
  [BOARD_ID.MEMORIAL]: [
    { name: ['游乐设施', 'The Fairground'], icon: 2001, stars: 2, categories: [201, 202, 206, 207] },
    { name: ['吃喝玩乐', 'Treats and Games'], icon: 2034, stars: 2, categories: [203, 204, 205, 304] },
  ],
  [BOARD_ID.MAKEUP]: [
    { name: ['梳妆台', 'The Vanity Table'], icon: 2101, stars: 3, categories: [211, 212, 213] },
    { name: ['下午茶', 'Afternoon Tea'], icon: 2131, stars: 3, categories: [214, 215, 216] },
    { name: ['童年', 'Childhood'], icon: 2161, stars: 3, categories: [217, 218, 219] },
  ],
};

/**
 * Object keys are strings, so the board has to become a number before the sum. Places start again
 * at 1 on each board: the first group of a board with id 3 would be 301, the second 302.
 */
export const galleryGroups = Object.entries(groups).flatMap(([board, own]) =>
  own.map((group, i) => ({ ...group, id: Number(board) * 100 + i + 1, board: Number(board) })),
);

/** How many of the main board's things each title asks for. */
export const collectors: readonly { count: number; frame: Frame }[] = [
  { count: 80, frame: Frame.Seeker },
  { count: 180, frame: Frame.Keeper },
  { count: 280, frame: Frame.Curator },
];
/**
 * All groups together give 83 stars on the main board, 4 on the memorial board and 9 on the makeup
 * board.
 */
export const starReward = (stars: number) => currency(PropertyType.Star, stars);

/**
 * The keys must stay the same as Name in the Gallery rows.
 */
export const galleryTexts: Record<string, Text> = Object.fromEntries(
  galleryGroups.map(({ id, name }) => [`gallery.${id}`, name]),
);
