import { mayAnnounce } from '../../activities/shared/mayAnnounce.ts';
import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import type { UserInfoResult } from '../../engine/MiniGameHost.ts';
import { platform } from '../../engine/platform.ts';
import { ask } from '../../net/ask.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { SCENARIO } from '../../net/schema/configEnums.ts';
import { CNRegion, Gender, UserGuidesType } from '../../net/schema/enums.ts';
import type { AreaRankInfo, GetGlobalRankRsp, PropertyItem, RankInfo, UniProp } from '../../net/schema/gen/gamesrv.ts';

const INITIATIVE_POP = 'rank_initiative_pop';
/** how many of the best players are shown */
const SHOWN = 100;
const UNRANKED = 10_001;
/** seconds for which the popups after the login wait for the rankings */
const PATIENCE = 3;

/** What the ranking of the regions tells, in the order in which its event does. */
export type AreaRankData = readonly [
  areas: readonly AreaRankInfo[],
  own: AreaRankInfo,
  area: CNRegion,
  nextArea: CNRegion,
  canChange: boolean,
  contribution: number,
  propertyReward: readonly PropertyItem[],
  itemReward: readonly UniProp[],
  endTime: number,
];

/** The rankings by stars, of players and of regions, as the server told them last. */
export class RankModule {
  private globalRank: RankInfo[] = [];
  private ownGlobalRank: RankInfo | undefined;
  /** stars with which the rankings open; 0 until the server has told it */
  private unlockStar = 0;
  private isGlobalLoading = false;

  private areas: AreaRankInfo[] = [];
  /** the row of the player's own region */
  ownArea: AreaRankInfo = { AreaID: CNRegion.REGION_UNKNOWN, Star: 0, Rank: -1 };
  private area = CNRegion.REGION_UNKNOWN;
  private nextArea = CNRegion.REGION_UNKNOWN;
  private canChange = false;
  private isAreaLoading = false;

  static get instance(): RankModule {
    return TCContext.singletonPlainClass(RankModule);
  }

  /** After all feature modules are there. */
  init(): void {
    services.moduleManager.dailyTimes.register(INITIATIVE_POP);
  }
  /** With the player's record. */
  initialize(): void {
    if (!PlatformConfig.RANKING) return;
    services.eventMgr.on(EVT.POP_BROKER_INITED, this.whenPopupsOpen, this);
    services.eventMgr.on(EVT.FIRST_ENTER_GAME, this.loadGlobalRank, this);
    services.eventMgr.on(EVT.ESTATE_STAR_GROW_COMPLETE, this.whenStarsGrew, this);
  }

  /** They come with the first view, when the popups after the login are chosen already. */
  private whenPopupsOpen(): void {
    services.popupManager?.broker.interceptBefore(SCENARIO.LOGIN, async () => {
      const { eventMgr } = services;
      if (!this.unlockStar) await eventMgr.waitForEventAsync(EVT.GLOBAL_RANK_DATA_UPDATED, PATIENCE).catch(() => null);
      return undefined;
    });
  }

  /** Whether the rankings may open by themselves now; a yes counts, and there is one a day. */
  isAvailable(): boolean {
    return PlatformConfig.RANKING && mayAnnounce(INITIATIVE_POP, () => true, 1);
  }
  get isOpen(): boolean {
    return this.globalRank.length > 0;
  }

  // ---- players

  async loadGlobalRank(): Promise<void> {
    if (this.isGlobalLoading) return;
    this.isGlobalLoading = true;
    await ask(CMD.CMD_GET_GLOBAL_RANK_REQ, { Limit: SHOWN, offset: 0 }, (reply) => this.takeGlobalRank(reply));
    this.isGlobalLoading = false;
  }
  private takeGlobalRank({ GlobalRank, MyselfRank, UnlockStar }: GetGlobalRankRsp): void {
    this.globalRank = GlobalRank.toSorted((a, b) => b.star - a.star);
    for (const [i, entry] of this.globalRank.entries()) entry.rank = i + 1;
    this.ownGlobalRank = MyselfRank;
    this.unlockStar = UnlockStar;
    services.eventMgr.emit(EVT.GLOBAL_RANK_DATA_UPDATED, [this.globalRank, this.ownGlobalRank]);
    if (this.isOpen) services.moduleManager.funUnlockModule.doUnlockCheck(UserGuidesType.RankUnlock);
  }
  private whenStarsGrew(): void {
    const { star } = services.dataManager.property;
    if (!this.isOpen && this.unlockStar > 0 && star >= this.unlockStar) this.loadGlobalRank();
  }

  get myGlobalRankData(): RankInfo | undefined {
    return this.ownGlobalRank;
  }
  get myGlobalRankNum(): number {
    return this.ownGlobalRank?.rank ?? UNRANKED;
  }
  /** the rank of which the player has been told last */
  get myLastGlobalRankNum(): number {
    return Number(platform.storage.get(this.MyLastGlobalRankKey) || UNRANKED);
  }
  get isGlobalRankRaised(): boolean {
    return this.myGlobalRankNum < this.myLastGlobalRankNum;
  }
  updateLastGlobalRank(): void {
    const { myGlobalRankNum } = this;
    if (myGlobalRankNum !== this.myLastGlobalRankNum)
      platform.storage.set(this.MyLastGlobalRankKey, `${myGlobalRankNum}`);
  }
  private get MyLastGlobalRankKey(): string {
    return `my-last-global-rank-${services.dataManager.userInfo?.Uid ?? ''}`;
  }

  // ---- regions

  async loadAreaRank(): Promise<void> {
    if (this.isAreaLoading) return;
    this.isAreaLoading = true;
    const [isSuccess, reply] = await services.networkManager.sendReceive({
      requestCMD: CMD.CMD_GET_AREA_RANK_REQ,
      requestBody: {},
      retryTimes: 3,
    });
    this.isAreaLoading = false;
    if (!isSuccess) return;
    this.areas = reply.AreaRank;
    this.area = reply.CurrentAreaID;
    this.ownArea = { ...(reply.MyselfAreaRank ?? { Star: 0, Rank: -1 }), AreaID: this.area };
    this.nextArea = reply.NextAreaID || this.area;
    this.canChange = reply.CurrentCanChange;
    const { PropertyReward, ItemReward, Contribution, EndTime } = reply;
    const { areas, ownArea, area, nextArea, canChange } = this;
    const data = [
      areas,
      ownArea,
      area,
      nextArea,
      canChange,
      Contribution,
      PropertyReward,
      ItemReward,
      EndTime,
    ] as const;
    services.eventMgr.emit(EVT.AREA_RANK_DATA_UPDATED, data);
  }

  /** Puts the player into a region from the next period on, or at once if he has none. */
  async changeUserArea(area: CNRegion): Promise<boolean> {
    const [isSuccess] = await services.networkManager.sendReceive({
      requestCMD: CMD.CMD_CHANGE_USER_AREA_REQ,
      requestBody: { AreaID: area },
      retryTimes: 3,
    });
    if (!isSuccess) return false;
    this.nextArea = area;
    this.canChange = false;
    if (this.area === CNRegion.REGION_UNKNOWN) this.enter(area);
    return true;
  }
  private enter(area: CNRegion): void {
    this.area = area;
    const { areas } = this;
    let own = areas.find(({ AreaID }) => AreaID === area);
    if (!own) {
      own = { AreaID: area, Star: 0, Rank: areas.length + 1 };
      areas.push(own);
    }
    this.ownArea = own;
  }

  // ---- the player as others see him

  /** Tells the server by which name and picture others see the player, if he has allowed it; gives whether it knows. */
  async updateUserInfo(result?: Partial<UserInfoResult> | null): Promise<boolean> {
    if (!result?.userInfo) return false;
    const { nickName, avatarUrl, gender } = result.userInfo;
    const [isSuccess] = await services.networkManager.sendReceive({
      requestCMD: CMD.CMD_UPDATE_USER_INFO_REQ,
      requestBody: { name: nickName, avatar: avatarUrl, gender: Gender[gender] ? gender : Gender.GenderUnknown },
      retryTimes: 3,
    });
    return isSuccess;
  }
}
