/*
 * Keeps the state of the memorial board and talks to the server about it. A status reply passes
 * through take, which replaces the whole state and then tells the views by event; used things and
 * claimed levels update the score in between. Ranks and shop goods are loaded on demand, with a
 * flag that drops overlapping calls, and an event ends each load whether it worked or not. When a
 * run is over, its popups are closed and a waiting reward is offered before the player leaves the
 * board.
 */
import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, ShopShelfType, UniPropActType, UniPropType } from '../../net/schema/enums.ts';
import type {
  ActBoardRoomRankInfo,
  GetActBoardRoomRankRewardRsp,
  GetActBoardScoreRewardRsp,
  GetActBoardStatusRsp,
  Rewards,
  UniProp,
  UseGridThingsRsp,
} from '../../net/schema/gen/gamesrv.ts';
import { sendForTap, tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';
import { leaveActivityBoard } from '../shared/leaveActivityBoard.ts';
import { mayAnnounce } from '../shared/mayAnnounce.ts';
import { type Shelves, shelvesOf } from '../shared/ShelvesPop.ts';
import { TimedActivity } from '../shared/TimedActivity.ts';

/**
 * Names the daily counter; init registers it and isAvailable asks with the same name.
 */
const OPENED = 'act_board_open';
/** what means nothing any more once a run is over */
const VIEWS = [
  PopupId.ACT_BOARD_ANNOUNCE,
  PopupId.ACT_BOARD_RANK_POP,
  PopupId.ACT_BOARD_SCORE,
  PopupId.ACT_BOARD_SCORE_GETWAY_POP,
  PopupId.ACT_BOARD_SHOP_POP,
];
/** what the shop of the makeup board shows */
const MAKEUP_SHELVES = [
  ShopShelfType.ShopShelfTypeActMakeupGiftPack,
  ShopShelfType.ShopShelfTypeActMakeupItem,
  ShopShelfType.ShopShelfTypeActMakeupSpecialItem,
];

/** What the end of a run left for the player. */
export interface RankReward {
  readonly HasReward: boolean;
  readonly MyRank: number;
  readonly MyRankReward: readonly UniProp[];
  readonly MyGlobalRank: number;
  readonly MyGlobalRankReward: readonly UniProp[];
  /** which of the two ranks the result popup shows */
  IsRoomRankReward?: boolean;
}

/**
 * Keyed by level for the score rewards and by rank for the two rankings.
 */
type RewardMap = Readonly<Record<number, Rewards>>;

/**
 * The memorial board: things used there bring a score, which climbs a ladder of rewards and ranks the player in a small
 * room and among all.
 */
export class ActBoardModule extends TimedActivity {
  /**
   * Compared with the board in a reply of used things, so that use on other boards leaves the
   * score alone.
   */
  curBoardID = 0;
  /** counts from 1; above maxLevel once all are claimed */
  curLevel = 0;
  curScore = 0;
  /** the score at which the current level is reached */
  maxScore = 0;
  /** the score that brings the player into a room */
  joinRoomRankScore = 0;
  roomId = '';
  scoreRewards: RewardMap = {};
  roomRankRewards: RewardMap = {};
  globalRankRewards: RewardMap = {};
  /**
   * Filled from each status, even when nothing is waiting; HasReward tells whether there is
   * something to claim. It becomes null once a claim succeeds, until the next status.
   */
  reward2Claim: RankReward | null = null;

  roomRankData: readonly ActBoardRoomRankInfo[] = [];
  myRoomRankData: ActBoardRoomRankInfo | undefined;
  globalRankData: readonly ActBoardRoomRankInfo[] = [];
  myGloablRankData: ActBoardRoomRankInfo | undefined;
  /** of the shop on either activity's board */
  goodsInfo: Shelves = new Map();

  private isLoadingRank = false;
  private isLoadingGoods = false;
  private isClaiming = false;

  override init(): void {
    const { eventMgr, moduleManager } = services;
    // Keeps canGetScoreReward false until the first status arrives. Level, number of levels and
    // score are all 0 then, so a maxScore of 0 would pass both of its tests.
    this.maxScore = 10;
    eventMgr.on(EVT.CS_ACT_BOARD_SCORE_REWARD_RSP, this.whenScoreClaimed, this);
    eventMgr.on(EVT.CS_USE_GRID_THINGS_RSP, this.whenThingUsed, this);
    moduleManager.dailyTimes.register(OPENED);
    super.init();
  }

  protected get isSwitchedOn(): boolean {
    return PlatformConfig.ACT_BOARD;
  }
  protected get hasWaitingReward(): boolean {
    return !!this.reward2Claim?.HasReward;
  }
  /** Whether it may announce itself now, which counts as one of the three times a day. */
  isAvailable(): boolean {
    // The status is handed over as a function, so it is read when mayAnnounce asks for it.
    return PlatformConfig.ACT_BOARD && mayAnnounce(OPENED, () => this.status === 'online');
  }

  // ---- its state

  protected load(): Promise<boolean> {
    return this.ask(CMD.CMD_GET_ACT_BOARD_STATUS_REQ, (state) => this.take(state));
  }
  /**
   * Replaces the state with a server status. The event comes last, so listeners find all the
   * fields already renewed.
   */
  take(state: GetActBoardStatusRsp): void {
    this.curBoardID = state.BoardID;
    this.unlockStar = state.UnlockStar;
    this.roomId = state.RoomID;
    // Reads the roomId set just above, so it must stay after that line.
    if (!this.isInRoom) [this.roomRankData, this.myRoomRankData] = [[], undefined]; // they were the last run's
    this.startTime = state.StartTime;
    this.endTime = state.EndTime;
    this.scoreRewards = state.ScoreReward;
    this.roomRankRewards = state.RankReward;
    this.globalRankRewards = state.GlobalRankReward;
    const { GetReward, MyRank, MyRankReward, MyGlobalRank, MyGlobalRankReward } = state;
    this.reward2Claim = { HasReward: GetReward, MyRank, MyRankReward, MyGlobalRank, MyGlobalRankReward };
    this.isLoaded = true;
    this.takeScore(state);
    this.joinRoomRankScore = state.UnlockScore;
    services.eventMgr.emit(EVT.ACT_BOARD_STATUS_CHANGED);
  }
  /**
   * Takes score, threshold and level together, as they belong to one step of the ladder. Both the
   * status and the reply to a claim carry these three fields.
   */
  private takeScore(state: Pick<GetActBoardStatusRsp, 'Score' | 'LevelMaxScore' | 'ScoreLevel'>): void {
    this.curScore = state.Score;
    this.maxScore = state.LevelMaxScore;
    this.curLevel = state.ScoreLevel;
  }

  // ---- the score

  get scoreRewardLevels(): readonly number[] {
    // Integer-like keys of an object come in ascending order, so the levels are sorted whatever
    // order they were added in.
    return Object.keys(this.scoreRewards).map(Number);
  }
  get maxLevel(): number {
    // The count equals the highest level as long as levels run from 1 without gaps: five rewards
    // mean levels 1 to 5.
    return this.scoreRewardLevels.length;
  }
  /**
   * Gives null for a level without a reward, such as the one after the last.
   */
  getScoreRewardByLevel(level: number): Rewards | null {
    return this.scoreRewards[level] ?? null;
  }
  get canGetScoreReward(): boolean {
    // With five levels, level 5 at a score of 100 out of 100 can be claimed. Once it is claimed
    // the level is 6, and the first test stops further claims however high the score.
    return this.curLevel <= this.maxLevel && this.maxScore <= this.curScore;
  }

  /**
   * Picks the board's new score out of the reply to using things. Replies for another board are
   * ignored, without an event.
   */
  private whenThingUsed({ BoardID, CurrProps }: UseGridThingsRsp): void {
    if (BoardID !== this.curBoardID) return;
    // Num is the new total and not a gain, so it replaces curScore. Props of other kinds or boards
    // are passed over.
    for (const { BoardID, Type, ID, Num } of CurrProps)
      if (
        BoardID === this.curBoardID &&
        Type === UniPropType.UniPropTypeAct &&
        ID === UniPropActType.UniPropActTypeBoard1Score
      )
        this.curScore = Num;
    // Sent even when no score was among the props, so a listener can't take it as proof of a gain.
    services.eventMgr.emit(EVT.ACT_BOARD_GET_SCORE);
  }

  /** Claims the current level; null when it wasn't paid, or nobody knows. */
  async claimScoreReward(): Promise<GetActBoardScoreRewardRsp | null> {
    // On success the score isn't touched here; whenScoreClaimed takes the new score and level from
    // the reply's event.
    const reply = await sendForTap(CMD.CMD_GET_ACT_BOARD_SCORE_REWARD_REQ, {});
    if (reply && !isRefused(reply)) return reply;
    // Without a clear yes the local state may be behind the server's, so possessions and summary
    // are both loaded again before null is returned.
    reloadPossessions();
    await this.loadSummary();
    return null;
  }
  private whenScoreClaimed(reply: GetActBoardScoreRewardRsp): void {
    // A refused reply must not overwrite the score and level already known.
    if (!isRefused(reply)) this.takeScore(reply);
  }

  // ---- the ranks

  get isInRoom(): boolean {
    return this.roomId !== '';
  }
  /**
   * Sets the room as soon as its id is known, without waiting for a status. The ranks of that room
   * come with the next loadRank.
   */
  onRoomReady(roomId: string): void {
    this.roomId = roomId;
    services.eventMgr.emit(EVT.ACT_BOARD_JOINED_ROOM, roomId);
  }

  /**
   * Loads the room's ranks, then those of all players. If one of them fails, its former rows stay,
   * and the event at the end still goes out so that waiting views can show what there is.
   */
  async loadRank(): Promise<void> {
    // A call during a load returns at once; the event of the running load serves both callers.
    if (this.isLoadingRank) return;
    this.isLoadingRank = true;
    const { eventMgr, networkManager } = services;
    try {
      const ask = { requestBody: {}, retryTimes: 3 };
      const [hasRoom, room] = await networkManager.sendReceive({
        requestCMD: CMD.CMD_GET_ACT_BOARD_ROOM_RANK_REQ,
        ...ask,
      });
      if (hasRoom) [this.roomRankData, this.myRoomRankData] = [room.RoomRank, room.MyselfRank];
      // An own entry proves that the player has a room, though roomId doesn't say so yet. Loading
      // the summary here brings isInRoom up to date before the views are told.
      if (this.myRoomRankData && !this.isInRoom) await this.loadSummary(); // the word of the room was lost
      const [hasAll, all] = await networkManager.sendReceive({
        requestCMD: CMD.CMD_GET_ACT_BOARD_GLOBAL_RANK_REQ,
        ...ask,
      });
      if (hasAll) [this.globalRankData, this.myGloablRankData] = [all.RoomRank, all.MyselfRank];
    } catch (error) {
      this.logger.warn(error);
    }
    // Reached after an error too, since the catch swallows it; otherwise no later load could
    // start.
    this.isLoadingRank = false;
    eventMgr.emit(EVT.ACT_BOARD_RANK_DATA_UPDATED);
  }

  // ---- the end of a run

  protected async whenOver(): Promise<void> {
    const { dataManager, eventMgr, popupManager } = services;
    for (const id of VIEWS) popupManager?.closeById(id);
    // Awaited, so the result is dealt with before the board is left below.
    if (this.status === 'has_reward') await this.tryClaimRankReward(true);
    // On the main board there is no activity board to leave.
    if (dataManager.curBoardViewID === BOARD_ID.MAIN) return;
    eventMgr.emit(EVT.ACT_BOARD_STATUS_CHANGED);
    await leaveActivityBoard();
  }

  /** Shows what the run has brought, and pays it when the player takes it. */
  async tryClaimRankReward(comesByItself = false): Promise<void> {
    const { effectLayer, popupManager } = services;
    // claimReward clears reward2Claim, but the global popup still needs the ranks afterwards, so
    // the object is held here.
    const param = this.reward2Claim;
    if (!param) return;
    const show = (IsRoomRankReward: boolean) => {
      // Both popups get the same object, so the flag has to be set just before each opening.
      param.IsRoomRankReward = IsRoomRankReward;
      return popupManager?.openUntilClosed(PopupId.ACT_BOARD_RESULT_POP, { data: { param }, comesByItself });
    };
    if (param.MyRankReward.length && !(await show(true))) return;
    const [isSuccess, reply] = await tellWhenSlow(this.claimReward());
    // A success without a reply means that nothing was waiting, so there is nothing to play.
    if (!isSuccess || !reply) return;
    const { RoomRewardProps, GlobalRewardProps, CurrProps } = reply;
    if (RoomRewardProps.length) await effectLayer?.playCommonReward(RoomRewardProps, CurrProps);
    if (GlobalRewardProps.length) {
      // The reward is already paid by now, so the answer of this popup isn't looked at.
      await show(false);
      await effectLayer?.playCommonReward(GlobalRewardProps, CurrProps);
    }
    this.loadSummary();
  }

  /**
   * Sends the claim and clears the waiting reward once it succeeds. It gives [true, reply] when
   * paid, [true, null] when nothing was waiting, and [false, null] when it failed, a claim is
   * running or no status has come yet.
   */
  async claimReward(): Promise<[isSuccess: boolean, reply: GetActBoardRoomRankRewardRsp | null]> {
    if (this.isClaiming || !this.reward2Claim) return [false, null];
    if (!this.reward2Claim.HasReward) return [true, null];
    // Set before the request, so a second tap can't send another claim while the first is under
    // way.
    this.isClaiming = true;
    const [isSuccess, reply] = await services.networkManager.sendReceive({
      requestCMD: CMD.CMD_GET_ACT_BOARD_ROOM_RANK_REWARD_REQ,
      requestBody: {},
      retryTimes: 1,
    });
    this.isClaiming = false;
    if (isSuccess) {
      this.reward2Claim = null;
      return [true, reply];
    }
    reloadPossessions(); // it may have been paid
    // Awaited, so that by the time the caller hears of the failure a fresh summary has been asked
    // for.
    await this.loadSummary();
    return [false, null];
  }

  // ---- the shop

  async loadGoodsInfo(): Promise<void> {
    if (this.isLoadingGoods) return;
    this.isLoadingGoods = true;
    const { dataManager, eventMgr, networkManager } = services;
    // Read once before the request, so changing boards during the load doesn't alter which shelves
    // are asked for.
    const isMakeup = dataManager.curBoardViewID === BOARD_ID.MAKEUP;
    try {
      const [isSuccess, reply] = await networkManager.sendReceive({
        requestCMD: CMD.CMD_GET_GOODS_INFO_REQ,
        requestBody: isMakeup ? { Types: MAKEUP_SHELVES } : { Type: ShopShelfType.ShopShelfTypeActShopAll },
        retryTimes: 3,
      });
      if (isSuccess) this.goodsInfo = shelvesOf(reply.Goods);
    } catch (error) {
      this.logger.warn(error);
    }
    this.isLoadingGoods = false;
    // Sent after a failure as well, then with the shelves from before.
    eventMgr.emit(EVT.ACT_BOARD_GOODS_DATA_UPDATED, this.goodsInfo);
  }
}
