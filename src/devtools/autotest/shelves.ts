/*
 * Builds the goods of the shop's first day: three daily places, three sizes of pack on each of
 * three charger shelves, seven bag packs and one offer paid for by an advert. The tables hold what
 * differs between the packs, and shelves() joins them with the shared fields and with times
 * counted from `start`. Sizes, labels and contents are matched by position alone, so a change of
 * order in SIZES must be made in each entry of CHARGERS too.
 */
import { GOODS_TAG, GoodsType, PropertyType, ShopShelfType, UniPropType } from '../../net/schema/enums.ts';
import type { GoodsInfo } from '../../net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../net/schema/messages.ts';

const { ShopShelfTypeDaily, ShopShelfTypeSpecial, ShopShelfTypeBagCharger } = ShopShelfType;
const { ShopShelfTypeBotanyCharger, ShopShelfTypeMedicamentCharger, ShopShelfTypeClothesCharger } = ShopShelfType;
/** seconds */
const SOON = 20_000;
/**
 * Just over three days, which would be 259,200.
 */
const LATER = 260_000;

type Things = readonly (readonly [kind: number, count: number])[];
const things = (list: Things) => list.map(([ID, Num]) => ({ Type: UniPropType.UniPropTypeThing, ID, Num }));
/**
 * Diamonds are a property and not a thing, so this ID is a PropertyType and must not be mixed with
 * the kinds that things() takes.
 */
const diamonds = (Num: number) => ({ Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Diamond, Num });

/** the three sizes in which three kinds of packs come */
const SIZES = [
  { name: '初级', diamonds: 39, Price: 6, CountLeft: 1 },
  { name: '豪华', diamonds: 588, Price: 30 },
  { name: '高级', diamonds: 888, Price: 68 },
];
/**
 * The pack number belongs to the first size, and each further size counts down by 2. Labels and
 * things need one entry for each of the SIZES, as they are read without a check.
 */
const CHARGERS: readonly [shelf: ShopShelfType, name: string, pack: number, labels: string[], things: Things[]][] = [
  [
    ShopShelfTypeBotanyCharger,
    '魔法植物包',
    3206,
    ['2', '2', '3'],
    [
      [
        [108, 3],
        [106, 2],
      ],
      [
        [110, 3],
        [570, 3],
      ],
      [
        [97, 1],
        [582, 1],
      ],
    ],
  ],
  [
    ShopShelfTypeMedicamentCharger,
    '魔法药剂包',
    3306,
    ['3', '2', '3'],
    [
      [
        [172, 3],
        [164, 3],
      ],
      [
        [154, 1],
        [570, 2],
      ],
      [
        [155, 1],
        [582, 1],
      ],
    ],
  ],
  [
    ShopShelfTypeClothesCharger,
    '魔法服饰包',
    3406,
    ['3', '2', '3'],
    [
      [
        [203, 2],
        [195, 3],
      ],
      [
        [180, 3],
        [570, 3],
      ],
      [
        [183, 1],
        [582, 1],
      ],
    ],
  ],
];
/** each with its diamonds, the kind of the bag's knot, its price and its label */
const BAGS = [
  [100, 2, 6, '1'],
  [200, 3, 12, '1.5'],
  [400, 4, 25, '2'],
  [1000, 5, 50, '3'],
  [2100, 5, 128, '4'],
  [2100, 5, 128, '4'],
  [2100, 5, 128, '4'],
] as const;

/** What the shop sells on the first day. @param start in seconds */
export function shelves(start: number): DeepPartial<GoodsInfo>[] {
  const paid = { GainType: GoodsType.GoodsTypeRMB, TagType: GOODS_TAG.GOODS_TAG_DISCOUNT };
  const named = (Name: string) => ({ Name, Description: Name });
  // The second size on the botany shelf, for example, has Index 1, costs 30 and holds 588
  // diamonds, three of 110 and three of 570. Its label is '2' and its pack 3206 - 2 = 3204. Index
  // starts at 0 again on each shelf. Bag packs count upwards instead, from 3501 to 3507. CountLeft
  // is set only for the smallest size of each charger and for the first bag pack among these.
  return [
    { Type: ShopShelfTypeDaily },
    { Type: ShopShelfTypeDaily, Index: 1 },
    {
      Type: ShopShelfTypeDaily,
      Index: 2,
      Props: things([[105, 1]]),
      ClaimID: 3,
      CountLeft: 2,
      GainType: GoodsType.GoodsTypeDiamond,
      Price: 10,
      TagType: GOODS_TAG.GOODS_TAG_DISCOUNT,
      Label: '1.5',
      NextRefreshTime: start + SOON,
    },
    ...CHARGERS.flatMap(([Type, name, pack, labels, contents]) =>
      SIZES.map(({ name: size, diamonds: count, ...sold }, Index) => ({
        Type,
        Index,
        ...paid,
        ...sold,
        ...named(size + name),
        Props: [diamonds(count), ...things(contents[Index]!)],
        Label: labels[Index]!,
        NextRefreshTime: start + SOON,
        GiftPackId: pack - 2 * Index,
      })),
    ),
    ...BAGS.map(([count, knots, Price, Label], Index) => ({
      Type: ShopShelfTypeBagCharger,
      Index,
      ...paid,
      Price,
      Label,
      ...named(`${Index + 1}级背包扩容包`),
      Props: [diamonds(count), ...things([[590, knots]])],
      GiftPackId: 3501 + Index,
      ...(Index === 0 && { CountLeft: 1 }),
    })),
    {
      Type: ShopShelfTypeSpecial,
      GainType: GoodsType.GoodsTypeAdvert,
      Price: 1,
      CountLeft: 1,
      ClaimID: 2,
      Props: things([
        [106, 2],
        [202, 2],
        [203, 2],
      ]),
      NextRefreshTime: start + LATER,
    },
  ];
}
