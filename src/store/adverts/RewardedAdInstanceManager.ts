import { Feature } from '../../core/async/Feature.ts';
import { EVT } from '../../core/EVT.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { AdConfig } from './AdConfig.ts';
import { RewardedAdInstance } from './RewardedAdInstance.ts';

const SIZE = 1;

/** The videos that load, and those that can be played. */
export class RewardedAdInstanceManager extends Singleton<RewardedAdInstanceManager>() {
  private readonly loading: RewardedAdInstance[] = [];
  private readonly loaded: RewardedAdInstance[] = [];
  private isReady = false;
  /** one at a time makes its video and waits until it has loaded */
  private turn: Feature | null = null;

  override _init(): void {
    for (let i = 1; i <= SIZE; i++) this.loading.push(new RewardedAdInstance(this, AdConfig[i]!, i));
  }

  /** Whether a video can be played; asking also loads what doesn't load yet. */
  get isLoadedInstanceAvailable(): boolean {
    for (const instance of [...this.loading]) if (!instance.isLoading) instance.prepare();
    return this.loaded.length > 0;
  }
  retrieveLoadedInstance(): RewardedAdInstance | undefined {
    return this.loaded.shift();
  }

  move(instance: RewardedAdInstance, isLoaded: boolean): void {
    for (const list of [this.loading, this.loaded]) {
      const at = list.indexOf(instance);
      if (at >= 0) list.splice(at, 1);
    }
    (isLoaded ? this.loaded : this.loading).push(instance);
    this.notify();
  }
  notify(): void {
    const isReady = this.loaded.length > 0;
    if (isReady === this.isReady) return;
    this.isReady = isReady;
    services.eventMgr.emit(EVT.AD_READY_STATE_CHANGE, isReady);
  }

  async takeTurn(): Promise<void> {
    while (this.turn) await this.turn.waitDone();
    this.turn = new Feature();
  }
  endTurn(): void {
    this.turn?.resolve();
    this.turn = null;
  }
}
