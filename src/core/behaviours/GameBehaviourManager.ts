import { isFree } from '../attention.ts';
import { Logger } from '../Logger.ts';
import { Singleton } from '../Singleton.ts';
import { services } from '../services.ts';
import { TCContext } from '../TCContext.ts';
import type { GameBehaviour } from './GameBehaviour.ts';

/** Runs deferred actions one at a time, while the player is free. */
export class GameBehaviourManager extends Singleton<GameBehaviourManager>() {
  private readonly logger = new Logger('GameBehaviourManager');
  private _behaviourList: GameBehaviour[] = [];
  private _curBehaviour: GameBehaviour | null = null;

  override _init(): void {
    TCContext.scheduleUpdate(() => this.tryNext());
  }

  invoke(behaviour: GameBehaviour): void {
    const others = this._curBehaviour ? [...this._behaviourList, this._curBehaviour] : this._behaviourList;
    if (others.some((other) => other === behaviour || (behaviour.tag && other.tag === behaviour.tag))) return;
    this.logger.info('add behaviour tag:', behaviour.tag);
    this._behaviourList.push(behaviour);
    this.tryNext();
  }

  private tryNext(): void {
    if (this._curBehaviour || !this._behaviourList.length || services.popupManager?.isInCreating || !isFree()) return;
    const ready = this._behaviourList.filter((behaviour) => this.isReady(behaviour));
    if (!ready.length) return;
    const next = ready.reduce((best, behaviour) => (behaviour.priority > best.priority ? behaviour : best));
    this._behaviourList = this._behaviourList.filter((behaviour) => behaviour !== next);
    this._curBehaviour = next;
    this.run(next);
  }

  /** One whose condition throws is dropped, so that the others go on. */
  private isReady(behaviour: GameBehaviour): boolean {
    try {
      return behaviour.isMeetCondition();
    } catch (error) {
      this.logger.error('behaviour dropped, its condition failed. tag:', behaviour.tag, error);
      this._behaviourList = this._behaviourList.filter((other) => other !== behaviour);
      return false;
    }
  }

  private async run(behaviour: GameBehaviour): Promise<void> {
    const { tag } = behaviour;
    try {
      this.logger.info('start excute behaviour tag:', tag);
      behaviour.callback?.();
      if (behaviour.resultFeature) {
        this.logger.info('wait behaviour feature done. tag:', tag);
        await behaviour.resultFeature.waitDone();
      }
      this.logger.info('end excute behaviour tag:', tag);
    } catch (error) {
      this.logger.error('excute behaviour exception.', error);
    }
    this._curBehaviour = null;
  }
}
