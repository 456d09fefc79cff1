/*
 * Starts the animation on the popup's own node once the case is in the scene; without an Animation
 * there, nothing happens.
 */
import { Animation } from '../../engine/motion/Animation.ts';
import type { RankPop } from '../../social/ranks/RankPop.ts';
import { TestCaseBase } from './TestCaseBase.ts';

/** The ranks come in. */
export class RankPopTestCase extends TestCaseBase {
  static override readonly type = 'test.RankPopTestCase';
  popup!: RankPop;

  override onExecute(): void {
    this.popup.node.getComponent(Animation)?.play();
  }
}
