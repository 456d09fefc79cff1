import { services } from '../../core/services.ts';
import { PropertyType, ThingManualUnlockStatus, UniPropType } from '../../net/schema/enums.ts';
import { GalleryConfig, thingConfig } from '../../net/schema/gen/config.ts';
import { UniProp } from '../../net/schema/gen/gamesrv.ts';

const LEVELS = 10;
/** the categories of each group */
const GROUPS = [[1, 8], [2], [9, 10], [25], [5]];
const NAMES = ['The Larder', 'Music and Toys', 'Sea and Sky', 'The Dressing Room', 'In the Garden'];

/** Lets the development page know a gallery of which the first group is complete, and less of each further one. */
export function sampleGallery() {
  const { dataManager, moduleManager, tableProcessors } = services;
  const { galleryModule: module } = moduleManager;
  const prop = (ID: PropertyType, Num: number) => ({ Type: UniPropType.UniPropTypeProperty, ID, Num });
  const categories = GROUPS.flat();
  tableProcessors.Thing!({
    Ary: categories.flatMap((Category) =>
      Array.from({ length: LEVELS }, (_, i) =>
        thingConfig.fromPartial({
          ID: Category * 100 + i + 1,
          Category,
          Level: i + 1,
          Name: 'Stardust',
          CollectReward: prop(PropertyType.Diamond, 1 + Math.floor(i / 4)),
        }),
      ),
    ),
  });
  for (const Category of categories)
    dataManager.category.push({ Category, Name: 'Enchanted Sweets' } as (typeof dataManager.category)[0]);
  for (const attr of dataManager.thingAttrTable)
    if (attr.level <= LEVELS + 4 - 4 * GROUPS.findIndex((group) => group.includes(attr.category)))
      attr.changeGalleryStatus(ThingManualUnlockStatus.Unlocked);
  const row = (BoardID: number) => (Category: number[], i: number) =>
    GalleryConfig.fromPartial({
      ID: BoardID * 100 + i + 1,
      BoardID,
      Category,
      Name: NAMES[i],
      IconID: Category[0]! * 100 + LEVELS,
      CollectReward: prop(PropertyType.Star, 4 + i),
    });
  module.build([...GROUPS.map(row(0)), ...GROUPS.slice(1, 4).map(row(1)), ...GROUPS.slice(0, 2).map(row(2))]);
  for (const [i, point] of module.checkPoints.entries()) {
    point.reward = UniProp.fromPartial({ Type: UniPropType.UniPropAvatarFrame, ID: 9 + i, Num: 1 });
    point.checked = i < 2;
    point.got = i === 0;
  }
  return module;
}
