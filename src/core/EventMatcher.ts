/*
 * Subscribes to every event given and unsubscribes from each at its first arrival; the callback
 * runs when the set of missing ones becomes empty.
 */
import type { EVT } from './EVT.ts';
import { services } from './services.ts';

/** Calls a function once a whole set of events has been seen. */
export class EventMatcher {
  private readonly missing = new Set<EVT>();
  private callback: (() => void) | null = null;

  register(events: readonly EVT[], callback: () => void): void {
    if (!callback) return;
    this.callback = callback;
    for (const event of events) {
      this.missing.add(event);
      services.eventMgr.on(event, this.seen as never, this);
    }
  }
  private seen(): void {
    const { eventMgr } = services;
    // The one handler serves all events, so it asks the bus which is being sent.
    const event = eventMgr.curEvent();
    eventMgr.off(event, this.seen as never, this);
    if (this.missing.delete(event) && !this.missing.size) this.callback?.();
  }
}
