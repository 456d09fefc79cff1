import { services } from '../../core/services.ts';
import { PropertyType, UniPropActType, UniPropType } from '../../net/schema/enums.ts';
import { thingConfig } from '../../net/schema/gen/config.ts';
import { UniProp } from '../../net/schema/gen/gamesrv.ts';

const { UniPropTypeProperty, UniPropTypeThing, UniPropTypeAct, UniPropAvatarFrame, UniPropDressSuit } = UniPropType;
const prop = (Type: UniPropType, ID: number, Num = 1) => UniProp.fromPartial({ Type, ID, Num });

/** One of every kind, for the development page. */
export const sampleRewards = [
  prop(UniPropTypeProperty, PropertyType.Gold, 12345),
  prop(UniPropTypeThing, 301, 2),
  prop(UniPropTypeProperty, PropertyType.Diamond, 80),
  prop(UniPropTypeProperty, PropertyType.Power, 100),
  prop(UniPropTypeAct, UniPropActType.UniPropActTypeBingoTicket, 3),
  prop(UniPropAvatarFrame, 3),
  prop(UniPropDressSuit, 4),
  prop(UniPropType.UniPropTypePetSkin, 1000),
  prop(UniPropType.UniPropTypeBox, 2),
  prop(UniPropTypeThing, 605),
  prop(UniPropTypeProperty, PropertyType.Star, 5),
];

/** Lets the page know some things. */
export function fillThings(): void {
  const { moduleManager, tableProcessors } = services;
  if (!moduleManager.ready) moduleManager.init();
  const levels = [1, 2, 3, 4, 5, 6];
  const row = (Category: number) => (Level: number) =>
    thingConfig.fromPartial({ ID: Category * 100 + Level, Category, Level, Name: 'Stardust' });
  tableProcessors.Thing!({ Ary: [3, 6].flatMap((category) => levels.map(row(category))) });
}
