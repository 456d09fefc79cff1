/*
 * Button that shows the time left for the ice-break pack and opens its popup. While enabled it
 * listens to the bonus module's ticks, and a tick of zero hides it.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';

/** The way to the ice-break pack from the estate. */
export class OnceBonusBtn extends BaseComponent {
  static override readonly type = 'ui.OnceBonusBtn';
  dotOnceBonus: Node | null = null;
  lblOnceBonus!: Label;

  protected onLoad(): void {
    this.node.on('click', this.onClick, this);
  }
  protected onEnable(): void {
    // Without a game manager the button isn't registered, and the label keeps its text.
    const bonus = services.gameManager?.bonusModule;
    bonus?.registerOnce(this);
    // Written at once, so that the label doesn't show an old time until the first tick.
    if (bonus) this.lblOnceBonus.text = Formatter.formatTimeStr(bonus.onceCD);
  }
  protected onDisable(): void {
    services.gameManager?.bonusModule.unregisterOnce(this);
  }
  whenTick(seconds: number): void {
    this.lblOnceBonus.text = Formatter.formatTimeStr(seconds);
    if (seconds === 0) this.node.active = false;
  }

  private onClick(): void {
    // One click sends two reports, alike but for the action.
    for (const action of [USER_ACTION_TYPE.USER_ACTION_TYPE_4, USER_ACTION_TYPE.USER_ACTION_TYPE_302])
      AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_501, action, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3);
    // The dot is optional, and the first click puts it out.
    if (this.dotOnceBonus) this.dotOnceBonus.active = false;
    services.popupManager?.open(PopupId.ONCE_BONUS);
  }
}
