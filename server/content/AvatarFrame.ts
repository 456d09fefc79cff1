/*
 * Numbers the avatar frames and derives both their table rows and their texts from one record, so
 * the two cover the same frames.
 */
import type { Text } from './chains.ts';
import type { Rows } from './Rows.ts';

/** The frames around players' heads, each with its way to it. Their numbers are those of their pictures. */
export enum Frame {
  /**
   * Counting starts at 1, so Crown is 8; a frame inserted in between would shift the numbers after
   * it.
   */
  Sprout = 1,
  Leaves,
  Roses,
  Sea,
  Night,
  Sweets,
  Winter,
  Crown,
}

const descriptions: Record<Frame, Text> = {
  [Frame.Sprout]: ['新芽相框：每位园丁的第一个相框', 'Sprout: where every gardener begins'],
  [Frame.Leaves]: ['绿叶相框：在图鉴中收集物品获得', 'Leaf wreath: for collectors in the gallery'],
  [Frame.Roses]: ['玫瑰相框：成长基金的礼物', 'Roses: a gift of the growth fund'],
  [Frame.Sea]: ['海浪相框：庄园通行证第20级的奖励', 'Sea breeze: level 20 of the season pass'],
  [Frame.Night]: ['星夜相框：在游园会上赢得全部奖励', 'Starry night: the last prize of the fair'],
  [Frame.Sweets]: ['糖果相框：美妆活动的大奖', 'Sweets: a great prize of the makeup studio'],
  [Frame.Winter]: ['冬雪相框：寻宝活动的奖励', 'Winter: from the treasure hunt'],
  [Frame.Crown]: ['皇冠相框：属于排行榜的冠军', 'Crown: for the champions of the rankings'],
};

/**
 * Rows and texts both build their key here; Desc holds this key, such as frame.3 for Roses, not
 * the text.
 */
const keyOf = (id: number) => `frame.${id}`;
export const frameTexts = Object.fromEntries(
  Object.entries(descriptions).map(([id, text]) => [keyOf(Number(id)), text]),
);
export const AvatarFrame: Rows<'AvatarFrame'> = Object.keys(descriptions)
  .map(Number)
  .map((ID) => ({ ID, Desc: keyOf(ID) }));
