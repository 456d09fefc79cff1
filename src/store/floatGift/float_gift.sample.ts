import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { FloatGiftStatus } from './FloatGiftData.ts';
import { FloatGiftView } from './FloatGiftView.ts';

const gifts = (diamonds: number) =>
  [
    [PropertyType.Power, 20],
    [PropertyType.Gold, 15],
    [PropertyType.Diamond, diamonds],
  ].map(([ID, Num]) => UniProp.fromPartial({ Type: UniPropType.UniPropTypeProperty, ID, Num }));

const show =
  (isMothlyVIP: boolean): Sample =>
  (root) => {
    Object.assign(services.floatGiftModule.data, {
      status: FloatGiftStatus.ACTIVATED,
      endTime: services.timeHolder.getTimeSec() + 170,
      isMothlyVIP,
      rewards: gifts(4),
      vipRewards: gifts(2),
    });
    root.getComponent(FloatGiftView)!.onBeforeOpen();
  };
export default show(false);
/** with a month card, which already brings diamonds */
export const card = show(true);
