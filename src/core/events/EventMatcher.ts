import type { EVT } from '../EVT.ts';
import { services } from '../services.ts';

/** Calls a function once a whole set of events has been seen. */
export class EventMatcher {
  register(events: readonly EVT[], callback: () => void): void {
    const missing = new Set(events);
    const seen = (event: EVT) => {
      missing.delete(event);
      if (!missing.size) callback();
    };
    for (const event of missing) services.eventMgr.on(event, () => seen(event), undefined, true);
  }
}
