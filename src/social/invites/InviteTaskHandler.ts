import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Bar } from '../../engine/ui/Bar.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { InviteConfigV2 } from '../../net/schema/gen/gamesrv.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** How many friends have to come for one reward, and the reward. */
export class InviteTaskHandler extends BaseComponent {
  static override readonly type = 'InviteTaskHandler';
  /** behind a claimed reward, and behind any other */
  bg_claim!: Node;
  bg_no!: Node;
  task_lb!: Label;
  go_invite!: Button;
  claim_btn!: Button;
  claimed!: Node;
  task_progress!: Bar;
  task_num!: Label;
  rewardItem!: RewardItem;
  private config: InviteConfigV2 | null = null;

  protected onLoad(): void {
    const { socialManager } = services;
    this.go_invite.node.on('click', () => socialManager.shareAppMessage('invite_pop'), this);
    this.claim_btn.node.on('click', () => this.config && socialManager.claimRewards(this.config.ID), this);
  }

  updateView(config: InviteConfigV2): void {
    this.config = config;
    const { ID, InviteNum, Reward } = config;
    const { currInviteNum, alreadyGetRewards } = services.socialManager;
    const isReached = currInviteNum >= InviteNum;
    const isClaimed = alreadyGetRewards.includes(ID);
    this.go_invite.node.active = !isReached;
    this.claim_btn.node.active = isReached && !isClaimed;
    this.claimed.active = isReached && isClaimed;
    this.bg_claim.active = isClaimed;
    this.bg_no.active = !isClaimed;

    this.task_num.text = `${currInviteNum}/${InviteNum}`;
    this.task_lb.text = i18n.t(i18nKeys.INVITE_INVITE_WITH_NUM, `${InviteNum}`);
    this.task_progress.progress = Math.min(1, currInviteNum / InviteNum);
    if (Reward[0]) this.rewardItem.setUniProp(Reward[0]);
    this.rewardItem.showBg();
  }
}
