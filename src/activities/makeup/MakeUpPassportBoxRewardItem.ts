/*
 * Draws one box from the pass module and handles its buttons. The parent line calls setBoxInfo,
 * which stores the id and redraws; the getters read the module afresh each time, so a click is
 * judged by the current state and not by what was last drawn. A claim does not redraw the box
 * itself, so the new state appears with the next setBoxInfo.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { claimMakeupReward } from './claimMakeupReward.ts';

const tell = (chinese: string, english: string) => services.gm.lightTips?.show(textOf([chinese, english]));

/** The box of one paid track, which fills after the last level. */
export class MakeUpPassportBoxRewardItem extends BaseComponent {
  static override readonly type = 'MakeUpPassportBoxRewardItem';
  btn!: ButtonFixed;
  btnInfo!: ButtonFixed;
  /** the best that may lie in it */
  probalityRewardItem!: RewardItem;
  /** shown while the track isn't bought */
  tagNode!: Node;
  btnGet!: ButtonFixed;
  lbGet!: Label;
  lbRewardNum!: Label;
  private boxId: 0 | 1 = 0;

  private get module() {
    return services.moduleManager.actMakeupBoardModule;
  }
  /**
   * Maps the id to its track's fields, so the other methods need no case for the second box: 0
   * reads the _fst and 1 fields, 1 the _sec and 2 fields.
   */
  private get box() {
    const { isPassPaid_fst, isPassPaid_sec, passBoxRewards1, passBoxRewards2, passNextReward1, passNextReward2 } =
      this.module;
    return this.boxId
      ? { isPaid: isPassPaid_sec, rewards: passBoxRewards2, best: passNextReward2 }
      : { isPaid: isPassPaid_fst, rewards: passBoxRewards1, best: passNextReward1 };
  }

  protected onLoad(): void {
    for (const button of [this.btn, this.btnInfo]) button.node.on('click', this.explain, this);
    this.btnGet.node.on('click', this.press, this);
  }
  private explain(): void {
    services.popupManager?.open(PopupId.MAKEUP_PASSPORT_BOX_INFO_POP, { data: { boxID: this.boxId } });
  }

  setBoxInfo(boxId: 0 | 1): void {
    this.boxId = boxId;
    this.refresh();
  }
  private refresh(): void {
    const { best, isPaid, rewards } = this.box;
    const { passBoxCurAwardTimes, passBoxMaxAwardTimes } = this.module;
    if (best) this.probalityRewardItem.setUniProp(best);
    this.tagNode.active = !isPaid;
    this.btnGet.node.active = isPaid;
    this.lbRewardNum.text = `${rewards.length}`;
    // Both conditions count: at 10 of 10 fills with 2 rewards still inside, the button keeps
    // saying Claim.
    const isEmptied = passBoxCurAwardTimes >= passBoxMaxAwardTimes && !rewards.length;
    this.lbGet.text = textOf(isEmptied ? ['已领完', 'All claimed'] : ['领取', 'Claim']);
  }

  /**
   * The checks run from the most basic condition to the last, and the first that fails decides the
   * message. An empty box is reported only at the last level, since below it the level is the
   * reason.
   */
  private press(): void {
    const { isPaid, rewards } = this.box;
    const { curLevel, maxLevel } = this.module;
    if (!isPaid) this.logger.error('passport not paid.');
    else if (curLevel < maxLevel)
      tell(`到达${maxLevel}级后即可积攒宝箱奖励~`, `Reach level ${maxLevel} to fill this box!`);
    else if (!rewards.length)
      tell('宝箱里什么也没有，获取积分以积攒奖励吧~', 'The box is empty: earn points to fill it!');
    else this.claim();
  }
  private async claim(): Promise<void> {
    const isPaid = await claimMakeupReward({ boxes: [this.boxId] });
    if (isPaid) this.logger.info('claim box reward success.');
    else this.logger.error('claim box reward failed.');
  }
}
