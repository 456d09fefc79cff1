/*
 * Initialises the modules unless they are ready, then stores a user with an id and default values
 * otherwise.
 */
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { UserInfo } from '../../net/schema/gen/gamesrv.ts';

const start = () => {
  if (!services.moduleManager.ready) services.moduleManager.init();
  services.dataManager.userInfo = UserInfo.fromPartial({ Uid: '10042' });
};
const sample: Sample = start;
export default sample;
