import { NodeEvent } from '../../engine/Node.ts';
import { only } from '../Singleton.ts';
import { TCContext } from '../TCContext.ts';
import { Sequence } from '../values/Sequence.ts';

const POOL_SIZE = 100;

class Pool {
  readonly spare: TCEvent[] = [];
  readonly used = new Set<TCEvent>();
  readonly ids = new Sequence();
}
const pool = () => only(Pool);

/** A node event that is used again and again. */
export class TCEvent extends NodeEvent {
  readonly instanceId = pool().ids.next();

  static fromPool(type: string, bubbles: boolean, detail?: unknown): TCEvent {
    const event = pool().spare.pop() ?? new TCEvent(type, detail, bubbles);
    event.type = type;
    event.bubbles = bubbles;
    event.detail = detail;
    event.stopped = false;
    return event;
  }

  /** Hands it back when its dispatch is over; it keeps its payload until the next frame. */
  recycle(): void {
    const { used, spare } = pool();
    if (!used.size)
      TCContext.callLater(() => {
        for (const event of used) {
          event.type = '';
          event.detail = undefined;
          if (spare.length < POOL_SIZE) spare.push(event);
        }
        used.clear();
      });
    used.add(this);
  }
}
