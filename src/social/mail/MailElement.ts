import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import type { MailData } from './MailData.ts';

/** A mail in the mailbox, which a tap opens. */
export class MailElement extends BaseComponent {
  static override readonly type = 'merge.MailElement';
  /** how it looks before and after it was read */
  todo!: Node;
  done!: Node;
  dot!: Node;
  /** it brings something */
  item!: Node;
  /** that was claimed */
  mark!: Node;
  title!: Label;
  till!: Label;
  private mail!: MailData;

  protected onLoad(): void {
    this.node.on('click', this.read, this);
  }

  setMail(mail: MailData): void {
    this.mail = mail;
    this.todo.active = this.dot.active = !mail.read;
    this.done.active = mail.read;
    this.item.active = mail.item;
    this.mark.active = mail.got;
    this.title.text = textOrKey(mail.title);
    this.till.text = i18n.t(i18nKeys.MAIL_KEEP_DAYS, mail.date);
  }

  private read(): void {
    const { id, srvType } = this.mail;
    playSound(AudioName.BUTTON_CLICK);
    services.dataManager.selMail = this.mail;
    this.dot.active = false;
    sendForTap(CMD.CMD_READ_MAIL_REQ, { MailID: id, MailPublishType: srvType });
  }
}
