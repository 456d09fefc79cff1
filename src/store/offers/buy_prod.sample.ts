import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { categoryConfig, GalleryConfig } from '../../net/schema/gen/config.ts';
import { GoodsInfo } from '../../net/schema/gen/gamesrv.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';
import { BuyProdPop } from './BuyProdPop.ts';

/** Two offers. */
const sample: Sample = (root) => {
  fillThings();
  for (const [Category, name] of [
    [3, textOf(['魔法口袋', 'Magic Pocket'])],
    [6, textOf(['猫头鹰邮局', 'Owl Post'])],
  ] as const)
    services.dataManager.category.push(categoryConfig.fromPartial({ Category, Name: name }));
  services.moduleManager.galleryModule.build([GalleryConfig.fromPartial({ Category: [3, 6] })]); // names the tabs
  const NextRefreshTime = services.timeHolder.getTimeSec() + 80_000;
  for (const ID of [605, 304])
    services.moduleManager.buyProdModule.dataPush(
      GoodsInfo.fromPartial({
        Label: '2.5',
        Price: 12,
        NextRefreshTime,
        Props: [
          { Type: UniPropType.UniPropTypeThing, ID, Num: 1 },
          { Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Diamond, Num: 600 },
        ],
      }),
    );
  root.getComponent(BuyProdPop)!.onInit();
};
export default sample;
