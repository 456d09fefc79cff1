import { platform } from '../../engine/platform.ts';
import { Singleton } from '../Singleton.ts';
import { TIME_TYPE } from './TIME_TYPE.ts';

/** The clock of the game server, and the device's until that is known. */
export class TimeHolder extends Singleton<TimeHolder>() {
  /** milliseconds with their fraction; 0 for unknown */
  curTimestamp = 0;

  getTime(): number {
    return Math.floor(this.curTimestamp || platform.now());
  }
  getTimeSec(): number {
    return Math.floor(this.getTime() / 1000);
  }
  /** The seconds, minutes or hours of its date in the device's time zone; -1 for the other groups. */
  nowPart(type: TIME_TYPE): number {
    const date = new Date(this.getTime());
    if (type === TIME_TYPE.SECOND) return date.getSeconds();
    if (type === TIME_TYPE.MINUTE) return date.getMinutes();
    return type === TIME_TYPE.HOUR ? date.getHours() : -1;
  }
}
