import { services } from '../../core/services.ts';
import { GiftPackCategory } from '../../net/schema/configEnums.ts';
import { GiftPackStatus, PropertyType } from '../../net/schema/enums.ts';
import { GiftPackConfig } from '../../net/schema/gen/config.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';
import { GiftPack } from '../packs/GiftPack.ts';
import { GiftPackAttr } from '../packs/GiftPackAttr.ts';

const { Diamond, Power, Gold } = PropertyType;

/** A pack that runs for another two hours, for the development page. */
export function samplePack(ID: number, changes: Partial<GiftPackConfig>): GiftPack {
  const Property = [
    { Type: Diamond, Num: 450 },
    { Type: Power, Num: 1200 },
    { Type: Gold, Num: 900 },
  ];
  const row = GiftPackConfig.fromPartial({ ID, Price: 6, Label: '2.5', Property, ...changes });
  const state = { status: GiftPackStatus.Activated, valid: true, expire: services.timeHolder.getTimeSec() + 7200 };
  return Object.assign(new GiftPack(new GiftPackAttr(row)), state);
}

const things = [
  { ID: 301, Num: 3 },
  { ID: 605, Num: 1 },
];

export function samplePacks() {
  fillThings();
  const Category = GiftPackCategory.DailyGiftPack;
  const daily = (ID: number, Name: string, Price: number, Label: string, Item = things.slice(0, 1)) =>
    samplePack(ID, { Category, Name, Price, Label, Item });
  return {
    single: samplePack(1, {}),
    once: samplePack(2, {
      Price: 1,
      Label: '1',
      Item: things.slice(0, 1),
      Property: [
        { Type: Diamond, Num: 200 },
        { Type: Power, Num: 300 },
      ],
    }),
    chapter: samplePack(3, { Price: 18, Item: things }),
    daily: [
      daily(4, textOf(['晨露篮', 'Morning Basket']), 1, '300', []),
      daily(5, textOf(['下午茶篮', 'Teatime Basket']), 3, '300'),
      daily(6, textOf(['月光篮', 'Moonlight Basket']), 6, '350'),
    ],
  };
}
