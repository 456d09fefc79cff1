import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import type { ClubData, LaidButton } from '../../engine/MiniGameHost.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { GameClubRewardType } from '../../net/schema/enums.ts';
import type { GetGameClubDetailRsp } from '../../net/schema/gen/gamesrv.ts';
import type { Tables } from '../../net/schema/tables.ts';
import type { SendReceiveResult } from '../../net/sendReceive.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';
import { screenRect } from '../platform/screenRect.ts';

/** what the server wants to know of the player's doings in the club, in the runtime's numbers */
const DATA_TYPES = [1, 3, 4, 5, 6, 7, 8, 9];
/** what stands for the runtime's answer where developers have none, as JSON */
const SAMPLE: string = import.meta.env?.VITE_SAMPLE_CLUB ?? '';

const {
  GameClubRewardTypeJoin: Join,
  GameClubRewardTypeSend: Send,
  GameClubRewardTypeThumbUp: ThumbUp,
} = GameClubRewardType;
/** where the club's detail tells that a task's reward was claimed */
export const CLAIMED = { [Join]: 'JoinReward', [Send]: 'SendReward', [ThumbUp]: 'ThumbsUpReward' } as const;
export type ClubTask = keyof typeof CLAIMED;
const TASKS: readonly ClubTask[] = [Join, Send, ThumbUp];

/** The mini-game's club: the player's tasks there, as the server told them last. */
export class GameHubModule extends Singleton<GameHubModule>() {
  private readonly logger = new Logger('GameHubModule');
  joinGameHubReward: Tables['JoinGameClubReward'][] = [];
  dailyGameHubReward: Tables['DailyGameClubReward'][] = [];
  private info: GetGameClubDetailRsp | null = null;
  private isFetching = false;

  /** With the game scene. */
  initialize(): void {
    services.eventMgr.on(EVT.GAME_BACK_TO_FOREGROUND, this.sendGetGameClubInfoReq, this);
  }

  /** null until the server has told it */
  get gameHubInfo(): GetGameClubDetailRsp | null {
    return this.info;
  }
  set gameHubInfo(info: GetGameClubDetailRsp) {
    this.info = info;
    services.eventMgr.emit(EVT.GAME_HUB_DATA_CHANGE, info);
  }

  /** whether there is a club where the game runs */
  get isThere(): boolean {
    return platform.host ? !!platform.host.getClubData : !!SAMPLE;
  }

  async sendGetGameClubInfoReq(): Promise<void> {
    if (this.isFetching) return;
    this.isFetching = true;
    try {
      const data = await this.clubData();
      if (!data) return;
      const { signature: Signature, encryptedData: EncryptedData, iv: IV, cloudID: CloudID } = data;
      const [isSuccess, reply] = await services.networkManager.sendReceive({
        requestCMD: CMD.CMD_GET_GAME_CLUB_DETAIL_REQ,
        requestBody: { Signature, EncryptedData, IV, CloudID },
        retryTimes: 3,
      });
      if (isSuccess) this.gameHubInfo = reply;
    } catch (error) {
      this.logger.error('no club data', error);
    } finally {
      this.isFetching = false;
    }
  }
  private async clubData(): Promise<ClubData | null> {
    const { host } = platform;
    if (!host) return SAMPLE ? (JSON.parse(SAMPLE) as ClubData) : null;
    if (host.getClubData) return host.getClubData(DATA_TYPES);
    this.logger.error('the runtime has no club');
    return null;
  }

  /** Whether there is a reward to earn, so that the club may open by itself. */
  isAvailable(): boolean {
    const { info } = this;
    const isOpen = (task: ClubTask) =>
      !info![CLAIMED[task]] && (task === Join || info!.configs.some(({ RewardType }) => RewardType === task));
    return !!info && TASKS.some(isOpen);
  }

  async sendReceiveGameClubRewardsReq(
    task: ClubTask,
  ): Promise<SendReceiveResult<CMD.CMD_RECEIVE_GAME_CLUB_REWARDS_REQ>> {
    const result = await tellWhenSlow(
      services.networkManager.sendReceive({
        requestCMD: CMD.CMD_RECEIVE_GAME_CLUB_REWARDS_REQ,
        requestBody: { ClubRewardType: task },
        retryTimes: 1,
      }),
    );
    const [isSuccess, reply] = result;
    if (isSuccess && this.info) {
      this.gameHubInfo = { ...this.info, [CLAIMED[task]]: true };
      services.effectLayer?.playCommonRewardUnify(reply);
    } else {
      // it may have been paid, and only the answer was lost
      reloadPossessions();
      this.sendGetGameClubInfoReq();
    }
    return result;
  }

  /** Lays the runtime's own button unseen over a node, since only that one opens the club. */
  createGameClubButton(node: Node): LaidButton | null {
    const { host } = platform;
    if (!host?.createClubButton) return null;
    const style = { ...screenRect(host, node), backgroundColor: '#00000000' };
    const button = host.createClubButton({ type: 'text', text: '', style });
    button.show();
    button.onTap(() => {
      node.emit('click'); // the tap doesn't reach the button below
      this.logger.info('to the club');
      const { PAGE_TYPE_301 } = PAGE_TYPE;
      const { USER_ACTION_TYPE_1000 } = USER_ACTION_TYPE;
      AutoGenReportManger.genUserTrackReport(
        PAGE_TYPE_301,
        USER_ACTION_TYPE_1000,
        TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
      );
    });
    return button;
  }
}
