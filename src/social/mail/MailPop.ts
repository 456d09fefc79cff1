import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { MailMessageType } from '../../net/schema/enums.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { requestMails } from './MailData.ts';
import { MailElement } from './MailElement.ts';

const { ANNOUNCEMENT, PRIVATE_MAIL } = MailMessageType;

/** The mailbox: mails to everybody on one page, the player's own on the other. */
export class MailPop extends BasePop {
  static override readonly type = 'merge.MailPop';
  item!: Prefab;
  sysNode!: Node;
  sysCont!: Node;
  /** shown while the page is empty */
  sysDog!: Node;
  sysBtn!: Button;
  sysOn!: Node;
  sysOff!: Node;
  sysDot!: Node;
  indNode!: Node;
  indCont!: Node;
  indDog!: Node;
  indBtn!: Button;
  indOn!: Node;
  indOff!: Node;
  indDot!: Node;

  protected override onLoad(): void {
    super.onLoad();
    this.sysBtn.node.on('click', () => this.turnTo(ANNOUNCEMENT), this);
    this.indBtn.node.on('click', () => this.turnTo(PRIVATE_MAIL), this);
    this.onEvent(EVT.MAIL_LIST_UPDATE, this.showMails);
    this.onEvent(EVT.MAIL_LIST_REFRESH_UI, this.showMails);
    this.onEvent(EVT.MAIL_DOT_STATE, this.showDots);
  }
  override onBeforeOpen(): void {
    requestMails();
    this.select(ANNOUNCEMENT);
    this.showMails();
  }
  override onClosed(): void {
    services.dataManager.checkHasNewMail();
  }

  private turnTo(page: MailMessageType): void {
    playSound(AudioName.BUTTON_CLICK);
    this.select(page);
  }
  private select(page: MailMessageType): void {
    this.sysNode.active = this.sysOn.active = this.indOff.active = page === ANNOUNCEMENT;
    this.indNode.active = this.indOn.active = this.sysOff.active = page === PRIVATE_MAIL;
  }

  private showMails(): void {
    const pages = [
      [this.sysCont, this.sysDog],
      [this.indCont, this.indDog],
    ] as const;
    for (const [i, [rows, dog]] of pages.entries()) {
      const mails = services.dataManager.mailList[i]!;
      dog.active = !mails.length;
      for (const row of [...rows.children]) row.destroy();
      for (const mail of mails) rows.add(this.item.build()).getComponent(MailElement)!.setMail(mail);
    }
    this.showDots();
  }
  private showDots(): void {
    const [system, personal] = services.dataManager.mailList.map((mails) => mails.some(({ read }) => !read));
    this.sysDot.active = system!;
    this.indDot.active = personal!;
  }
}
