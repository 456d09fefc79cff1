import { guarded } from './guard.ts';

/** Something that happened on a node. A caller may keep one and send it again. */
export class NodeEvent<D = unknown> {
  /** no node further up hears of it */
  stopped = false;
  /** where it was sent */
  target: Emitter | null = null;

  constructor(
    public type: string,
    public detail: D,
    public bubbles = false,
  ) {}
}

// biome-ignore lint/suspicious/noExplicitAny: the type of an event fixes its detail, and only its listeners know it
export type Handler = (event: NodeEvent<any>) => void;

interface Listener {
  readonly handler: Handler;
  readonly receiver: unknown;
  readonly once: boolean;
}

/** Keeps listeners by event type and calls them in the order in which they came. */
export class Emitter {
  private listeners: Map<string, readonly Listener[]> | null = null;

  /** The same handler and receiver twice count once, since views subscribe at every enable. */
  on(type: string, handler: Handler, receiver: unknown = this, once = false): void {
    this.listeners ??= new Map();
    const list = this.listeners.get(type) ?? [];
    if (list.some((l) => l.handler === handler && l.receiver === receiver)) return;
    this.listeners.set(type, [...list, { handler, receiver, once }]);
  }
  once(type: string, handler: Handler, receiver: unknown = this): void {
    this.on(type, handler, receiver, true);
  }
  off(type: string, handler: Handler, receiver: unknown = this): void {
    this.keep(type, (l) => l.handler !== handler || l.receiver !== receiver);
  }
  /** drops all that one receiver listens to */
  offAll(receiver: unknown): void {
    for (const type of this.listeners?.keys() ?? []) this.keep(type, (l) => l.receiver !== receiver);
  }
  /** drops all */
  clear(): void {
    this.listeners = null;
  }
  listensTo(type: string): boolean {
    return !!this.listeners?.has(type);
  }
  get listenerCount(): number {
    let count = 0;
    for (const list of this.listeners?.values() ?? []) count += list.length;
    return count;
  }
  private keep(type: string, stays: (listener: Listener) => boolean): void {
    const kept = this.listeners?.get(type)?.filter(stays);
    if (kept?.length) this.listeners?.set(type, kept);
    else this.listeners?.delete(type);
  }

  /** Calls this emitter's own listeners. */
  protected hear(event: NodeEvent, place: () => string): void {
    const list = this.listeners?.get(event.type);
    if (!list) return;
    for (const listener of list) {
      // an earlier listener may have dropped this one
      if (!this.listeners?.get(event.type)?.includes(listener)) continue;
      if (listener.once) this.keep(event.type, (l) => l !== listener);
      guarded(() => listener.handler.call(listener.receiver, event), place);
    }
  }

  dispatch(event: NodeEvent): void {
    event.target = this;
    event.stopped = false;
    this.hear(event, () => `listener of "${event.type}"`);
  }
  emit(type: string, detail?: unknown, bubbles = false): void {
    this.dispatch(new NodeEvent(type, detail, bubbles));
  }
}
