import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { ButtonFixed } from '../buttons/ButtonFixed.ts';
import { BasePop } from '../popups/BasePop.ts';
import type { CountDown } from '../progress/CountDown.ts';

/** Announces an activity, with a button that leads there and the time that is left. */
export class AnnounceBase extends BasePop {
  static override readonly type: string = 'pop.AnnounceBase';
  goto: ButtonFixed | null = null;
  cd: CountDown | null = null;

  protected override onLoad(): void {
    super.onLoad();
    this.goto?.node.on('click', this._onGotoClick, this);
    this.cd?.init(TIME_TYPE.SECOND);
    this._whenLoad();
  }
  protected _whenLoad(): void {}
  /** One that leads into the activity closes with `intercept`, which keeps the automatic popups away. */
  protected _onGotoClick(): void {}
}
