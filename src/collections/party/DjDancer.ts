import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { KTVUserInfo } from '../../net/schema/gen/gamesrv.ts';

/** seconds between two turns, at least, and how many times they vary */
const [LEAST, CHOICES] = [15, 30];
const drawTurn = () => LEAST + Math.floor(Math.random() * CHOICES);

/** A player who dances, and looks the other way now and then. */
export class DjDancer extends BaseComponent {
  static override readonly type = 'ui.DjDancer';
  nickLabel!: Label;
  dancerSkeleton!: Skeleton;
  effectSkeleton!: Skeleton;
  /** the suit that it wears for good */
  suiteId = 0;
  private turn = drawTurn();
  private _data: KTVUserInfo | null = null;

  get data(): KTVUserInfo | null {
    return this._data;
  }
  set data(data: KTVUserInfo | null) {
    this._data = data;
    this.nickLabel.text = data?.Name ?? '';
  }

  protected onEnable(): void {
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }
  protected onDisable(): void {
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
  /** Once a second. */
  uniUpdate(): void {
    if (this.turn > 0) {
      this.turn--;
      return;
    }
    this.turn = drawTurn();
    this.dancerSkeleton.node.scaleX = Math.random() < 0.5 ? -1 : 1;
  }
}
