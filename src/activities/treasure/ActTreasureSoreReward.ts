import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { ActTreasurePanda } from './ActTreasurePanda.ts';
import { ActTreasureScoreStepInfo } from './ActTreasureScoreStepInfo.ts';

/** units between two steps */
export const STEP_PITCH = 610;
/** how high above a step's number the panda stands */
const STANDS = 24;

/** The bamboo with all steps of the climb, and the panda on it. */
export class ActTreasureSoreReward extends BaseComponent {
  static override readonly type = 'ActTreasureSoreReward';
  stepInfoPrefab!: Prefab;
  bambooPrefab!: Prefab;
  bambooNode!: Node;
  stepsNode!: Node;
  /** where points arrive before the first step */
  scoreDefaultCollectNode!: Node;
  panda!: ActTreasurePanda;
  bambooHeight = 409;
  private steps: ActTreasureScoreStepInfo[] = [];

  private get module() {
    return services.moduleManager.actTreasureModule;
  }
  get stepsHeight(): number {
    return this.steps.length * (this.steps[0]?.totalHeight ?? 0);
  }
  getStepInfo(index: number): ActTreasureScoreStepInfo | undefined {
    return this.steps[index];
  }
  getCurScoreCollectNode(): Node {
    return this.getStepInfo(this.module.curScoreStep - 1)?.hitAnim.node ?? this.scoreDefaultCollectNode;
  }

  /** @param viewHeight how much of it can be seen at once */
  initView(viewHeight: number): void {
    this.steps = this.module.scoreRewardConfigs.map((_, i) => {
      const node = this.stepsNode.add(this.stepInfoPrefab.build());
      const step = node.getComponent(ActTreasureScoreStepInfo)!;
      Object.assign(node, { name: String(i + 1), x: 0, y: i * step.totalHeight });
      step.setData(i);
      return step;
    });
    const count = Math.ceil((this.stepsHeight + viewHeight) / this.bambooHeight);
    for (let i = 0; i < count; i++) {
      const bamboo = this.bambooNode.add(this.bambooPrefab.build(), 0);
      Object.assign(bamboo, { name: String(i + 1), x: 0, y: i * this.bambooHeight });
    }
    if (this.steps.length) this.panda.node.y = this.restHeight;
  }

  /** where the panda stands, below the next step */
  private get restHeight(): number {
    const { curScoreStep } = this.module;
    const labelOf = ({ stepLb }: ActTreasureScoreStepInfo) => this.node.toLocal(stepLb.node.worldPosition).y;
    const below = this.getStepInfo(curScoreStep - 1);
    return (below ? labelOf(below) : labelOf(this.steps[0]!) - STEP_PITCH) + STANDS;
  }
  /** He flies up to the step that was just claimed. */
  async raisePandaToNextStep(): Promise<void> {
    const { node } = this.panda;
    this.panda.play('fei', 'smile');
    const to = this.restHeight;
    await tween(node)
      .delay(0.3)
      .to(1.6, { y: to + STANDS }, { easing: 'linear' })
      .to(0.3, { y: to - 6 }, { easing: 'quadIn' })
      .waitComplete();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    stopTweens(this.panda.node);
  }
}
