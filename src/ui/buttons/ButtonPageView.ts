import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { PageView } from '../../engine/ui/PageView.ts';

/** Two arrow buttons that turn a page view. */
export class ButtonPageView extends BaseComponent {
  static override readonly type = 'ex.ButtonPageView';
  left!: Button;
  right!: Button;
  pageview!: PageView;

  protected onLoad(): void {
    this.left.node.on('click', () => this.turn(-1), this);
    this.right.node.on('click', () => this.turn(1), this);
  }
  private turn(by: number): void {
    playSound(AudioName.BUTTON_CLICK);
    this.pageview.turnTo(this.pageview.currentPage + by);
  }
  reset(): void {
    this.pageview.turnTo(0);
  }
}
