/*
 * Derives the rows and the texts of the avatar frames from one table, so that a frame's number,
 * its row and its description can't drift apart. The enum gives the numbers, the descriptions are
 * keyed by them, and both exports walk those descriptions and name each text by the same key. A
 * frame is handed out through the reward helper, which takes the same number.
 */
import { UniPropType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import type { Text } from '../board/chains.ts';
import type { Rows } from '../Rows.ts';

/** The frames around players' heads, each with its way to it. Their numbers are those of their pictures. */
export enum Frame {
  /**
   * The numbers run on from 1, so Crown is 8 and Seeker is 9. A new frame belongs at the end,
   * since one put in between would shift all that follow.
   */
  Sprout = 1,
  Leaves,
  Roses,
  Sea,
  Night,
  Sweets,
  Winter,
  Crown,
  /** for collectors of the gallery, from few things to nearly all */
  Seeker,
  Keeper,
  Curator,
}

/**
 * Being a Record over the enum, it doesn't compile while a frame lacks its texts.
 */
const descriptions: Record<Frame, Text> = {
  [Frame.Sprout]: ['新芽头像框：每位园丁的第一个头像框', 'Sprout: where every gardener begins'],
  [Frame.Leaves]: ['绿叶头像框：集齐卡牌“静谧森林”', 'Leaves: for all cards of the Quiet Woods'],
  [Frame.Roses]: ['玫瑰头像框：集齐卡牌“花园小径”', 'Roses: for all cards of the Garden Path'],
  [Frame.Sea]: ['海浪头像框：集齐卡牌“海边假日”', 'Sea Breeze: for all cards of Seaside Days'],
  [Frame.Night]: ['星夜头像框：集齐卡牌“星夜”', 'Night Sky: for all cards of the Starry Night'],
  [Frame.Sweets]: ['糖果头像框：集齐卡牌“甜蜜厨房”', 'Sweets: for all cards of the Sweet Kitchen'],
  [Frame.Winter]: ['冬雪头像框：集齐卡牌“冬日小镇”', 'Winter: for all cards of the Snowy Town'],
  [Frame.Crown]: ['皇冠头像框：游园会总榜第一名', 'Crown: for first place at the fair'],
  [Frame.Seeker]: ['入门收藏家头像框：在图鉴中收集80种物品', 'Novice Collector: 80 kinds of things in the collection'],
  [Frame.Keeper]: [
    '专业收藏家头像框：在图鉴中收集180种物品',
    'Expert Collector: 180 kinds of things in the collection',
  ],
  [Frame.Curator]: [
    '大师收藏家头像框：在图鉴中收集280种物品',
    'Master Collector: 280 kinds of things in the collection',
  ],
};

/** One of them as a reward. */
export const frameReward = (ID: Frame): Partial<UniProp> => ({ Type: UniPropType.UniPropAvatarFrame, ID, Num: 1 });

const keyOf = (id: number) => `frame.${id}`;
/**
 * Object.entries hands the numbers back as strings, hence the conversion before the key is built:
 * Roses gives "frame.3".
 */
export const frameTexts = Object.fromEntries(
  Object.entries(descriptions).map(([id, text]) => [keyOf(Number(id)), text]),
);
/**
 * Integer keys are walked in ascending order, so the rows follow the frames' numbers, however the
 * entries above are sorted.
 */
export const AvatarFrame: Rows<'AvatarFrame'> = Object.keys(descriptions)
  .map(Number)
  .map((ID) => ({ ID, Desc: keyOf(ID) }));
