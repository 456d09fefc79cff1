import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import type { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { USER_ACTION_TYPE } from '../../report/gen/codes.ts';

/** A button of the climb that leads to something beside it, with a dot until the first tap of the day. */
export abstract class ActTreasureEntry extends BaseComponent {
  boxRedDot: Node | null = null;
  protected abstract readonly popup: PopupId;
  /** counts the taps of today */
  protected abstract readonly counter: string;
  /** a `PAGE_TYPE` */
  protected abstract readonly page: number;

  protected onLoad(): void {
    this.node.on('click', this.whenClicked, this);
    this.onEvent(EVT.ACT_TREASURE_STATUS_CHANGED, this.refresh); // after a bad line it may come late
    this.refresh();
  }
  private get taps() {
    return services.moduleManager.dailyTimes.get(this.counter);
  }
  protected refresh(): void {
    this.node.active = services.moduleManager.actTreasureModule.isOnline;
    if (this.boxRedDot) this.boxRedDot.active = !this.taps?.times;
  }
  private whenClicked(): void {
    playSound(AudioName.BUTTON_CLICK);
    this.taps?.increase();
    this.refresh();
    services.popupManager?.open(this.popup);
    AutoGenReportManger.genUserTrackReport(this.page, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }
}
