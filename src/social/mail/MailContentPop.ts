import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { ScrollViewHelperResize } from '../../ui/scroll/ScrollViewHelperResize.ts';
import { refuse } from '../../ui/tips/refuse.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** An opened mail. */
export class MailContentPop extends BasePop {
  static override readonly type = 'merge.MailContentPop';
  /** a reward's cell */
  item!: Prefab;
  title!: Label;
  txt!: Label;
  itemArea!: Node;
  items!: Node;
  getBtn!: Button;
  /** in the button's place once the rewards were claimed */
  mark!: Node;
  scrollView!: ScrollView;

  protected override onLoad(): void {
    super.onLoad();
    this.getBtn.node.on('click', this.claim, this);
    this.onEvent(EVT.MAIL_LIST_REFRESH_UI, this.showButton);
    this.onEvent(EVT.MAIL_LIST_UPDATE, this.showButton);
  }
  override onBeforeOpen(): void {
    const { selMail } = services.dataManager;
    if (!selMail?.detail) return;
    const { content, props } = selMail.detail;
    this.title.text = textOrKey(selMail.title);
    this.txt.text = textOrKey(content);
    this.clear();
    for (const prop of props) {
      const cell = this.items.add(this.item.build()).getComponent(RewardItem)!;
      cell.setUniProp(prop);
      cell.showBg();
    }
    this.itemArea.active = props.length > 0;
    this.showButton();
    this.scheduleOnce(() => {
      this.scrollView.node.getComponent(ScrollViewHelperResize)?.autoResize();
      this.scrollView.scrollToShare({ x: 0 });
    }, 0.05);
  }
  override onClosed(): void {
    this.title.text = this.txt.text = '';
    this.clear();
  }
  private clear(): void {
    for (const cell of [...this.items.children]) cell.destroy();
  }

  private showButton(): void {
    const { dataManager, gameManager } = services;
    const { selMail } = dataManager;
    this.getBtn.node.active = !!selMail && !selMail.got && !gameManager?.mailModule.isClaiming(selMail);
    this.mark.active = !!selMail?.got;
  }
  private async claim(): Promise<void> {
    const { selMail } = services.dataManager;
    if (!selMail) return;
    playSound(AudioName.BUTTON_CLICK);
    const answer = services.gameManager!.mailModule.claim(selMail);
    this.showButton();
    const isPaid = await answer;
    if (!this.isValid) return;
    this.showButton();
    if (!isPaid && this.getBtn.node.activeInTree) refuse(this.getBtn.node);
  }
}
