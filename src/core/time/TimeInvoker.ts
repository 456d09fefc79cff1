import { EVT } from '../EVT.ts';
import { services } from '../services.ts';
import { TIME_TYPE } from './TIME_TYPE.ts';

/** Announces every full hour of the server's clock. */
export class TimeInvoker {
  uniUpdate(): void {
    const { timeHolder, eventMgr } = services;
    if (timeHolder.nowPart(TIME_TYPE.MINUTE) || timeHolder.nowPart(TIME_TYPE.SECOND)) return;
    eventMgr.emit(EVT.CERTAIN_HOUR_SHARP, timeHolder.nowPart(TIME_TYPE.HOUR));
  }
}
