import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { CountDown } from '../../ui/progress/CountDown.ts';

/** The way to the bingo beside the orders; the mascot leads newcomers to theirs. */
export class BingoEntrance extends BaseComponent {
  static override readonly type = 'bingo.BingoEntrance';
  btn!: Button;
  /** something can be claimed */
  claim!: Node;
  countDown!: CountDown;
  btn_ani!: Animation;

  protected onLoad(): void {
    this.claim.active = false;
    this.btn.node.on('click', this.open, this);
    for (const event of [EVT.BINGO_STATUS_CHANGED, EVT.BINGO_SUMMARY_CHANGED]) this.onEvent(event, this.refresh);
  }
  override start(): void {
    this.refresh();
  }

  private refresh(): void {
    const { isNewbie, isOnline, isReady, timeLeft } = services.moduleManager.bingoModule;
    this.node.active = isOnline && !isNewbie;
    if (!this.node.active) return;
    if (isReady && !this.claim.active) this.btn_ani.play('anim_renwuanniu_001_in');
    this.claim.active = isReady;
    this.countDown.node.active = !isReady;
    if (isReady) return;
    this.countDown.init(TIME_TYPE.SECOND);
    this.countDown.set(timeLeft, () => {
      if (this.isValid) this.node.active = false;
    });
  }
  private open(): void {
    playSound(AudioName.BUTTON_CLICK);
    services.popupManager?.open(PopupId.BINGO);
  }
}
