import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import type { ProgressBar } from '../../ui/progress/ProgressBar.ts';

const MIX = 0.2;

/** Covers the screen with an animation, a bar and a word; of an earlier flow. */
export class LoadingView extends BaseComponent {
  static override readonly type = 'game.LoadingView';
  skeleton!: Skeleton;
  progressBar!: ProgressBar;
  boxProgress!: Node;
  boxProgressMsg!: Node;
  lbProgressNumber!: Label;
  lbProgressMsg!: Label;
  private spine!: SpineWrapper;

  protected onLoad(): void {
    this.spine = new SpineWrapper('LoadingView', this.skeleton);
    this.spine.setMixAll(MIX, 'Enter', 'Exit');
    this.boxProgress.active = false;
    this.progressBar.node.active = false;
    this.boxProgressMsg.active = false;
  }

  async showAsync(message: string, callback?: () => void): Promise<void> {
    await this.spine.setAnimationAsync(0, 'Enter');
    this.boxProgress.active = true;
    this.progressBar.node.active = true;
    this.progressBar.setProgress(0, false);
    this.setMessage(message);
    await this.nextFrame();
    callback?.();
  }
  async hideAsync(): Promise<void> {
    this.boxProgress.active = false;
    this.boxProgressMsg.active = false;
    await this.spine.setAnimationAsync(0, 'Exit');
  }

  setMessage(text: string): void {
    this.boxProgressMsg.active = text !== '';
    this.lbProgressMsg.text = text;
  }
  /** Only forwards. */
  setProgress(value: number): void {
    if (value <= this.progressBar.progress) return;
    this.progressBar.setProgress(value, true);
    this.lbProgressNumber.text = `${Math.floor(value * 100)}%`;
  }
}
