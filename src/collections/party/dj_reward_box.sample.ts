import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { KTVBoxInfo } from '../../net/schema/gen/gamesrv.ts';
import box from './dj_reward_box.prefab.ts';

/** It decides when it is made whether there is anything to bring. */
const sample: Sample = (root) => {
  const boxInfo = KTVBoxInfo.fromPartial({ BoxLeftTime: 20 });
  Object.assign(services.djModule, { boxInfo, boxInfoTime: services.timeHolder.getTime() });
  root.parent!.add(box.build());
};
export default sample;
