import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';

/** Opens the mailbox; its dot tells of unread mail. */
export class MailBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.MailBtn';

  protected override _afterLoad(): void {
    this.onEvent(EVT.MAIL_LIST_UPDATE, (isUnread) => {
      services.dataManager.hasNewMail = isUnread;
      if (isUnread) this.dot?.getComponent(Animation)?.play('anim_dot_002_idle');
    });
    this.onEvent(EVT.MAIL_STATE_CHANGE, this.showDot);
    this.showDot();
  }
  protected override _afterShown(): void {
    this.showDot();
  }
  private showDot(): void {
    if (this.dot) this.dot.active = services.dataManager.hasNewMail;
  }
}
