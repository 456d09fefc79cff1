import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';

/** Shows how long a period runs on, or that it is over and being settled; gives whether it runs. */
export function showTimeLeft(endTime: number, countDown: Label, inSettle: Label): boolean {
  const left = endTime - services.timeHolder.getTimeSec();
  const runs = left > 0;
  countDown.text = runs ? Formatter.formatTime_day(left) : '00:00:00';
  countDown.node.active = runs;
  inSettle.node.active = !runs;
  return runs;
}
