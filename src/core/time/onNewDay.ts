import { EVT } from '../EVT.ts';
import { services } from '../services.ts';
import { TIME_TYPE } from './TIME_TYPE.ts';
import { TimeUtil } from './TimeUtil.ts';

/** Calls back on each further day of the server's clock, also when the game slept past midnight. */
export function onNewDay(callback: () => void): void {
  let last = services.timeHolder.getTime();
  const uniUpdate = () => {
    if (TimeUtil.isToay(last)) return;
    last = services.timeHolder.getTime();
    callback();
  };
  services.timeManager.register({ uniUpdate }, TIME_TYPE.SECOND);
  services.eventMgr.on(EVT.GAME_BACK_TO_FOREGROUND, uniUpdate);
}
