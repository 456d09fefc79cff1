import { services } from '../services.ts';

export const TimeUtil = {
  /** the seconds left until a time in epoch seconds; below 0 once it has passed */
  calcCDSec(end: number): number {
    return Math.ceil(end - services.timeHolder.getTimeSec());
  },
  /** misspelt, and kept since its users know it so */
  isToay(time: number): boolean {
    return TimeUtil.isSameDay(time, services.timeHolder.getTime());
  },
  /** in the device's time zone */
  isSameDay(a: number, b: number): boolean {
    return new Date(a).toDateString() === new Date(b).toDateString();
  },
};
