import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Particles } from '../../engine/motion/Particles.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Picture, Sprite } from '../../engine/Sprite.ts';
import type { Bar } from '../../engine/ui/Bar.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** seconds in which the bar follows the points, and for which a step sparkles */
const FOLLOWS = 0.5;
const SPARKLES = 0.5;

/** One step of the climb: a treasure box on a ledge, and how far the way there is gone. */
export class ActTreasureScoreStepInfo extends BaseComponent {
  static override readonly type = 'ActTreasureScoreStepInfo';
  pgBar!: Bar;
  boxNode!: Node;
  /** the points, while this is the next step */
  scoreNode!: Node;
  scoreLb!: Label;
  stepLb!: Label;
  stepReward!: RewardItem;
  rewardPreview!: Node;
  doneIcon!: Node;
  eff!: Particles;
  /** the closed and the open box */
  boxSp1!: Sprite;
  boxSp2!: Sprite;
  boxAnim!: Animation;
  lightEff!: Node;
  /** answers points that arrive */
  hitAnim!: Animation;
  totalHeight = 610;
  /** by the look of the box */
  boxClosedSps: readonly Picture[] = [];
  boxOpenedSps: readonly Picture[] = [];
  private index = 0;
  private lastProgress = 0;

  private get module() {
    return services.moduleManager.actTreasureModule;
  }
  private get config() {
    return this.module.scoreRewardConfigs[this.index]!;
  }
  private get progress(): number {
    const { config, index, module } = this;
    const before = module.scoreRewardConfigs[index - 1]?.Score ?? 0;
    return Math.max(0, Math.min(1, (module.myScore - before) / (config.Score - before)));
  }
  private get scoreText(): string {
    return `${this.module.myScore}/${this.config.Score}`;
  }

  protected onLoad(): void {
    this.eff.node.active = false;
  }
  setData(index: number): void {
    this.index = index;
    this.refreshUI();
  }

  refreshUI(): void {
    const { boxAnim, config, index, module } = this;
    const { Rewards, TreasureIcon } = config;
    const [closed, opened] = [this.boxClosedSps[TreasureIcon - 1], this.boxOpenedSps[TreasureIcon - 1]];
    if (closed) this.boxSp1.frame = closed;
    if (opened) this.boxSp2.frame = opened;
    this.stepLb.text = String(index + 1);
    this.lastProgress = this.pgBar.progress = this.progress;
    this.scoreNode.active = index === module.curScoreStep;
    this.scoreLb.text = this.scoreText;
    if (Rewards[0]) this.stepReward.setUniProp(Rewards[0]);
    const isClaimed = !!module.stepRewardStatus.get(index);
    this.doneIcon.active = isClaimed;
    boxAnim.play(isClaimed ? 'anim_tongyong_box_idle2' : 'anim_tongyong_box_idle');
  }

  /** The bar grows to what the points are now. */
  async tweenToNewProgress(): Promise<void> {
    const { pgBar, progress: to } = this;
    const from = this.lastProgress;
    this.lastProgress = to;
    const follow = (share: number) => {
      pgBar.progress = from + (to - from) * share;
    };
    await tween(this.node).to(FOLLOWS, {}, { onUpdate: follow }).waitComplete();
    if (this.isValid) this.scoreLb.text = this.scoreText;
  }
  async playEff(): Promise<void> {
    this.eff.node.active = true;
    this.eff.restart();
    await this.waitSeconds(SPARKLES);
    if (this.isValid) this.eff.node.active = false;
  }
  playBoxOpenAni(): void {
    this.lightEff.active = true;
    this.boxAnim.play('anim_tongyong_box_open');
  }
}
