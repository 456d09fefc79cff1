/*
 * Writes the fill count and the points needed per fill, then has both boxes redraw themselves from
 * the same module. initView keeps no state, so it can be called again whenever the module changes.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import type { MakeUpPassportBoxRewardItem } from './MakeUpPassportBoxRewardItem.ts';

/** The two boxes below the last level. */
export class MakeUpPassportBoxRewardLine extends BaseComponent {
  static override readonly type = 'MakeUpPassportBoxRewardLine';
  lbProgress!: Label;
  lbTips!: Label;
  boxItems: readonly MakeUpPassportBoxRewardItem[] = [];

  initView(): void {
    const { passBoxCurAwardTimes, passBoxMaxAwardTimes, passBoxScoreNeed } =
      services.moduleManager.actMakeupBoardModule;
    const filled = `${passBoxCurAwardTimes}/${passBoxMaxAwardTimes}`;
    this.lbProgress.text = textOf([`超级特权宝箱：${filled}`, `Bonus boxes: ${filled}`]);
    this.lbTips.text = textOf([
      `满级后每收集${passBoxScoreNeed}积分，即可积攒一次宝箱奖励`,
      `After the last level every ${passBoxScoreNeed} points bring one more reward`,
    ]);
    // The position in boxItems becomes the box id, so swapping the two items would swap their
    // rewards and claims.
    for (const [i, item] of this.boxItems.entries()) item.setBoxInfo(i as 0 | 1);
  }
}
