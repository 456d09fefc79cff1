/*
 * Plays the star bar's reward sequence in an endless loop: the bar fills from 21 to 25 of 25, the
 * chest gives its rewards, appears again, and the bar runs on to 30 of 50. Each step is awaited
 * before the next, and the loop's validity check comes only once per round.
 */
import { services } from '../../core/services.ts';
import { middle, moved } from '../../engine/math.ts';
import type { EstateUICtrl } from '../../estate/hud/EstateUICtrl.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { TestCaseBase } from './TestCaseBase.ts';

/** The stars reach a chest, again and again. */
export class BoxRewardAnimationTestCase extends TestCaseBase {
  static override readonly type = 'test.BoxRewardAnimationTestCase';
  uiLayer!: EstateUICtrl;

  override async onExecute(): Promise<void> {
    const { btnGotoMerge, starProgressIndicator: stars } = this.uiLayer;
    // Measured once before the loop: 150 below the middle of the button's bounding rectangle.
    const collectPos = moved(middle(services.effectLayer!.calcBoundingRect(btnGotoMerge.node)), 0, -150);
    while (this.isValid) {
      await this.waitSeconds(0.5);
      // Label and bar are set back by hand, because the round before left them at 30 of 50.
      stars.lbProgress.text = '21/25';
      stars.pbProgress.progress = 21 / 25;
      await stars.tweenProgress(21, 25, 25);
      const title = `msz_xingxjiang-${i18n.language}`;
      await stars.boxReward.playBoxRewardAnimation(title, ['103-1', '108-1', '108-2'], collectPos);
      await this.waitSeconds(0.2);
      await stars.boxReward.playAppearAnimationAsync();
      await stars.tweenProgress(25, 30, 50);
      await this.waitSeconds(2);
    }
  }
}
