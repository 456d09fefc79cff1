import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { lowered } from '../widgets/lowered.ts';

/** its upper edge, below what tells of a lost line, and so that it covers no cell of the board */
const TOP = 565;

/** The toast: one or two lines that flash over the game. */
export class LightTips extends BaseComponent {
  static override readonly type = 'LightTips';
  tipsContent!: Label;
  tipsContent2!: Label;
  /** holds the clip that shows the toast and lets it fade */
  node_ani!: Animation;

  protected onLoad(): void {
    this.node.active = false;
  }
  /** A toast that still shows is replaced. */
  show(text: string, text2 = ''): void {
    this.node.active = true;
    this.node.y = TOP - lowered();
    this.node_ani.play('anim_light_tip_001_in');
    this.tipsContent.text = text;
    this.tipsContent2.text = text2;
    this.tipsContent2.node.active = text2 !== ''; // an empty line would move the first one out of the middle
  }
}
