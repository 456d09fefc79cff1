import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { GameClubRewardType } from '../../net/schema/enums.ts';
import type { GetGameClubDetailRsp } from '../../net/schema/gen/gamesrv.ts';
import { CLAIMED, type ClubTask } from './GameHubModule.ts';
import type { GameHubTaskRow } from './GameHubTaskRow.ts';
import { OnceADay } from './OnceADay.ts';

const {
  GameClubRewardTypeJoin: Join,
  GameClubRewardTypeSend: Send,
  GameClubRewardTypeThumbUp: ThumbUp,
} = GameClubRewardType;

const tip = new OnceADay('game_club_tip_last_show_date_');

/** The club's tasks, and the way there with a tip once a day. */
export class GameHubHandler extends BaseComponent {
  static override readonly type = 'GameHubHandler';
  rewardBox!: Node;
  /** to join, to publish and to like */
  gameHubTaskRow1!: GameHubTaskRow;
  gameHubTaskRow2!: GameHubTaskRow;
  gameHubTaskRow3!: GameHubTaskRow;
  loadingNode!: Node;
  goBtn!: Button;
  tipsNode!: Node;

  static get shouldShowTips(): boolean {
    return tip.isDue;
  }

  protected onLoad(): void {
    this.onEvent(EVT.GAME_HUB_DATA_CHANGE, this.draw);
    this.goBtn.node.on('click', this.whenGone, this);
    this.draw();
  }
  private whenGone(): void {
    tip.done();
    this.tipsNode.active = false;
  }

  private draw(): void {
    const info = services.gameHubModule.gameHubInfo;
    this.loadingNode.active = !info;
    this.rewardBox.active = !!info;
    this.tipsNode.active = GameHubHandler.shouldShowTips;
    if (!info) return;
    this.drawRow(this.gameHubTaskRow1, Join, info, () => info.JoinTime > 0);
    this.drawRow(this.gameHubTaskRow2, Send, info, (needed) => info.SendNum >= needed);
    this.drawRow(this.gameHubTaskRow3, ThumbUp, info, (needed) => info.ThumbsUpNum >= needed);
  }
  private drawRow(
    row: GameHubTaskRow,
    task: ClubTask,
    info: GetGameClubDetailRsp,
    isReady: (needed: number) => boolean,
  ): void {
    const config = info.configs.find(({ RewardType }) => RewardType === task);
    row.node.active = !!config;
    if (!config) return;
    row.setData(config);
    if (!isReady(config.ConditionNum)) row.setStatus('not_ready');
    else row.setStatus(info[CLAIMED[task]] ? 'ready_and_claimed' : 'ready_not_claimed');
  }
}
