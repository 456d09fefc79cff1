import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { type ConversationPanelCtrl, SKIP } from '../../story/tachie/ConversationPanelCtrl.ts';
import type { TachieRoleCtrl } from '../../story/tachie/TachieRoleCtrl.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';

/** Two speakers who explain an activity in turn, line by line. */
export abstract class SpeakersPop extends BasePop {
  btnSkip!: ButtonFixed;
  btnNext!: ButtonFixed;
  conversationNode!: Node;
  conversation!: ConversationPanelCtrl;
  protected step = 0;
  private isTalking = false;

  /** the first one says the first line, and every other one after it */
  protected abstract readonly roles: readonly [TachieRoleCtrl, TachieRoleCtrl];
  protected abstract readonly lines: readonly string[];
  protected abstract readonly speaker: string;

  protected override onLoad(): void {
    super.onLoad();
    this.btnSkip.node.on('click', this.dismiss, this);
    this.btnNext.node.on('click', this.next, this);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.show(0);
  }

  override onBeforeClose(): void {
    this.conversation.isSkipClicked = true; // or the line would go on for nobody
  }

  protected async show(step: number): Promise<void> {
    this.step = step;
    this.isTalking = true;
    for (const [i, role] of this.roles.entries()) {
      role.isTachieActive = i === step % 2;
      role.applyTachieActive();
    }
    this.conversation.init(this.speaker, true);
    try {
      await this.conversation.playAppearAsync();
      await this.conversation.playConversationTyping(this.lines[step]!);
    } catch (error) {
      if (error !== SKIP) this.logger.warn(error);
    }
    this.isTalking = false;
  }
  /** A tap completes the line first, then ends it; the one after that moves on. */
  private next(): void {
    services.eventMgr.emit(EVT.TOUCH_BLANK);
    if (this.isTalking) return;
    if (this.step + 1 < this.lines.length) this.show(this.step + 1);
    else this.whenSaid();
  }
  /** After the last line. */
  protected whenSaid(): void {
    this.close();
  }
}
