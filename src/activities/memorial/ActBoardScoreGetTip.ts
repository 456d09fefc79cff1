/*
 * Makes a button open the popup about ways to score, with the click sound first. The listener is
 * added once in onLoad(), and without a popup manager the click brings only the sound.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Button } from '../../engine/ui/Button.ts';

/** Explains how the memorial board's score grows. */
export class ActBoardScoreGetTip extends BaseComponent {
  static override readonly type = 'ActBoardScoreGetTip';
  btn!: Button;

  protected onLoad(): void {
    this.btn.node.on('click', () => {
      playSound(AudioName.BUTTON_CLICK);
      services.popupManager?.open(PopupId.ACT_BOARD_SCORE_GETWAY_POP);
    });
  }
}
