import { services } from '../../core/services.ts';

/**
 * Whether something may open by itself, which it does a few times a day. Each yes counts; `dailyTimes` has to know the
 * counter.
 */
export function mayAnnounce(counter: string, isTime: () => boolean, timesADay = 3): boolean {
  let may = false;
  services.moduleManager.dailyTimes.checkExec(counter, (times) => {
    may = times < timesADay && isTime();
    return may;
  });
  return may;
}
