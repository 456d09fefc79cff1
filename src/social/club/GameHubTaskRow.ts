import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { GameClubRewardType } from '../../net/schema/enums.ts';
import type { GameClubRewardsConfig } from '../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import type { ClubTask } from './GameHubModule.ts';

export type ClubTaskStatus = 'not_ready' | 'ready_not_claimed' | 'ready_and_claimed';

const DAILY: TextPair = ['每日', 'Daily'];
const titles: Readonly<Record<ClubTask, (needed: number) => readonly [kind: TextPair, task: TextPair]>> = {
  [GameClubRewardType.GameClubRewardTypeJoin]: () => [
    ['专属', 'Welcome'],
    ['加入游戏圈', 'Join the game club'],
  ],
  [GameClubRewardType.GameClubRewardTypeSend]: (needed) => [DAILY, [`发布${needed}个帖子`, `Publish posts: ${needed}`]],
  [GameClubRewardType.GameClubRewardTypeThumbUp]: (needed) => [DAILY, [`点赞${needed}个帖子`, `Like posts: ${needed}`]],
};
/** what a claim tells the event log */
const actions: { readonly [task: number]: number } = {
  [GameClubRewardType.GameClubRewardTypeJoin]: USER_ACTION_TYPE.USER_ACTION_TYPE_1002,
  [GameClubRewardType.GameClubRewardTypeThumbUp]: USER_ACTION_TYPE.USER_ACTION_TYPE_1003,
};

/** What a player can do in the club, and what it brings. */
export class GameHubTaskRow extends BaseComponent {
  static override readonly type = 'game.GameHubTaskRow';
  title1!: Label;
  title2!: Label;
  rewardItem1!: RewardItem;
  rewardItem2!: RewardItem;
  rewardItem3!: RewardItem;
  rewardNode1!: Node;
  rewardNode2!: Node;
  rewardNode3!: Node;
  claimBtn!: ButtonFixed;
  claimedNode!: Node;
  private task: ClubTask = GameClubRewardType.GameClubRewardTypeJoin;

  protected onLoad(): void {
    this.claimBtn.node.on('click', this.claim, this);
  }

  setData({ RewardType, ConditionNum, Rewards }: GameClubRewardsConfig): void {
    this.task = RewardType as ClubTask;
    const [kind, task] = titles[this.task](ConditionNum);
    this.title1.text = textOf(kind);
    this.title2.text = textOf(task);
    const nodes = [this.rewardNode1, this.rewardNode2, this.rewardNode3];
    for (const [i, cell] of [this.rewardItem1, this.rewardItem2, this.rewardItem3].entries()) {
      nodes[i]!.active = !!Rewards[i];
      if (Rewards[i]) cell.setUniProp(Rewards[i]);
    }
  }
  setStatus(status: ClubTaskStatus): void {
    this.claimBtn.node.active = status !== 'ready_and_claimed';
    this.claimedNode.active = status === 'ready_and_claimed';
    this.allowClaim(status === 'ready_not_claimed');
  }
  private allowClaim(on: boolean): void {
    this.claimBtn.node.getComponent(ButtonHelperCanGray)!.setInteractable(on);
  }

  private async claim(): Promise<void> {
    this.allowClaim(false);
    const action = actions[this.task];
    const { PAGE_TYPE_301 } = PAGE_TYPE;
    if (action) AutoGenReportManger.genUserTrackReport(PAGE_TYPE_301, action, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3);
    await services.gameHubModule.sendReceiveGameClubRewardsReq(this.task);
  }
}
