import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { ScreenButton } from './ScreenButton.ts';

/** Tells the game of taps on an empty area, such as the one behind a dialogue. */
export class TouchEmptyEventDispatcher extends BaseComponent {
  static override readonly type = 'common.TouchEmptyEventDispatcher';

  protected onLoad(): void {
    this.getOrAddComponent(ScreenButton);
    this.node.on('click', () => services.eventMgr.emit(EVT.TOUCH_BLANK), this);
  }
}
