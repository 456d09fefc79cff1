import { Singleton } from '../Singleton.ts';
import { services } from '../services.ts';
import { TIME_TYPE } from '../time/TIME_TYPE.ts';

/** Counts what must not pile up. */
export class InnerProfiler extends Singleton<InnerProfiler>() {
  /** views of things that are taken from their pool */
  thingUICount = 0;

  override _init(): void {
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }
  uniUpdate(): void {}
}
