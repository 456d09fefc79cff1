import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { RewardLines } from '../shared/RewardLines.ts';
import { MAKEUP_BOARD_THEME } from './ActMakeupBoardModule.ts';
import { claimMakeupReward } from './claimMakeupReward.ts';
import { themes } from './themes.ts';

/** After the end: all that the pass still owes. */
export class ActMakeupResultPop extends BasePop {
  static override readonly type = 'ActMakeupResultPop';
  lbTitle!: Label;
  emblem!: Sprite;
  btnClaim!: ButtonFixed;
  rewards!: RewardLines;

  protected override onLoad(): void {
    super.onLoad();
    this.btnClaim.node.on('click', this.claim, this);
  }
  override onBeforeOpen(): void {
    const { actMakeupBoardModule: module } = services.moduleManager;
    this.rewards.show(module.getRemainRewards());
    const { look, title } = themes[module.themeID] ?? themes[MAKEUP_BOARD_THEME.DEFAULT]!;
    this.lbTitle.text = textOf(title);
    this.emblem.frame = `activity/${look}`;
  }
  private claim(): void {
    this.close();
    claimMakeupReward({ levels: 'all', tracks: [0, 1, 2], boxes: [0, 1] });
  }
}
