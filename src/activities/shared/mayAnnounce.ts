import { services } from '../../core/services.ts';

const TIMES_A_DAY = 3;

/** Whether an event may show itself by itself, which it does three times a day. Each yes counts; `dailyTimes` knows the counter. */
export function mayAnnounce(counter: string, isTime: () => boolean): boolean {
  let may = false;
  services.moduleManager.dailyTimes.checkExec(counter, (times) => {
    may = times < TIMES_A_DAY && isTime();
    return may;
  });
  return may;
}
