/*
 * Shows the room and global rankings of the memorial board in two tabs. On opening it listens for
 * the module's rank event, sends the player's profile, then has the ranks loaded; the event fills
 * both lists and swaps the loading sign for the content. The time left is rewritten each second
 * while it is enabled. Where the player has no room yet, a tip takes the place of the room list.
 */
import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import type { UserInfoResult } from '../../engine/MiniGameHost.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { TabViewNew } from '../../ui/buttons/TabViewNew.ts';
import { ProfileUpload } from '../../ui/friends/ProfileUpload.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { ActBoardRankItem } from './ActBoardRankItem.ts';
import { RankList } from './RankList.ts';
import { RANKING } from './rankings.ts';

/** The memorial board's rankings: the player's room, and all players. */
export class ActBoardRankPop extends BasePop {
  static override readonly type = 'pop.ActBoardRankPop';
  /** both rankings with their tabs */
  boxContent!: Node;
  /** while they load */
  juhua!: Node;
  svRoomRank!: ScrollView;
  svGlobalRank!: ScrollView;
  rankItemPrefab!: Prefab;
  rankItemStubPrefab!: Prefab;
  lbRemainTime!: Label;
  myRoomRankItem!: ActBoardRankItem;
  roomRankItem1st!: ActBoardRankItem;
  roomRankItem2nd!: ActBoardRankItem;
  roomRankItem3rd!: ActBoardRankItem;
  globalRankItem1st!: ActBoardRankItem;
  globalRankItem2nd!: ActBoardRankItem;
  globalRankItem3rd!: ActBoardRankItem;
  myGlobalRankItem!: ActBoardRankItem;
  tabView!: TabViewNew;
  joinTipsNode!: Node;
  lbJoinTip!: Label;

  private roomList!: RankList;
  private globalList!: RankList;
  /**
   * Set by the first rank event after opening; until then the loading sign shows and the join tip
   * stays hidden.
   */
  private isRankingDone = false;
  /**
   * Stands for no tab until tabView reports one, so the join tip can't show before that.
   */
  private tab = -1;
  private readonly upload = new ProfileUpload();

  private get module() {
    return services.moduleManager.actBoardModule;
  }

  protected override onLoad(): void {
    super.onLoad();
    const prefabs = { rowPrefab: this.rankItemPrefab, placePrefab: this.rankItemStubPrefab };
    const roomTop = [this.roomRankItem1st, this.roomRankItem2nd, this.roomRankItem3rd];
    const globalTop = [this.globalRankItem1st, this.globalRankItem2nd, this.globalRankItem3rd];
    // The last argument marks the room's list, as against the global one below.
    this.roomList = new RankList({ ...prefabs, scroll: this.svRoomRank, top: roomTop, own: this.myRoomRankItem }, true);
    this.globalList = new RankList(
      { ...prefabs, scroll: this.svGlobalRank, top: globalTop, own: this.myGlobalRankItem },
      false,
    );
    this.tabView.setCallback((tab) => {
      this.tab = tab;
      // The tip belongs to the room tab alone, so it is worked out anew at each change of tab.
      this.showJoinTip();
    });
  }
  protected override onDestroy(): void {
    super.onDestroy();
    // Also taken off here, for a popup destroyed without passing through onBeforeClose; a listener
    // left behind would fill destroyed lists.
    services.eventMgr.off(EVT.ACT_BOARD_RANK_DATA_UPDATED, this.whenUpdated, this);
    this.roomList.destroy();
    this.globalList.destroy();
  }
  protected onEnable(): void {
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }
  protected onDisable(): void {
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }

  override onBeforeOpen(): void {
    // Listens before onInit starts the load, so the event that ends the load can't be missed.
    services.eventMgr.on(EVT.ACT_BOARD_RANK_DATA_UPDATED, this.whenUpdated, this);
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_1007, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    // A popup opened again starts with the loading sign and not with its former lists.
    this.isRankingDone = false;
    this.svRoomRank.scrollToShare({ y: 1 });
    this.showParts();
    // Writes the time at once instead of leaving the label stale until the first tick.
    this.uniUpdate();
    // Not awaited, so the popup opens straight away and whenUpdated completes it later.
    this.load(data?.user as UserInfoResult | null | undefined);
  }
  override onBeforeClose(): void {
    services.eventMgr.off(EVT.ACT_BOARD_RANK_DATA_UPDATED, this.whenUpdated, this);
  }

  private async load(user: UserInfoResult | null | undefined): Promise<void> {
    // Comes first, so that the ranks are asked for after the profile has been dealt with. The user
    // is null when the player refused.
    await this.upload.send(user);
    await this.module.loadRank();
  }
  /**
   * Fills both lists from the module after any load, including one started by the board's rank
   * entry. A failed load ends here too, so the loading sign goes away and the lists show what the
   * module still holds.
   */
  private whenUpdated(): void {
    const { module } = this;
    this.roomList.fill(module.roomRankData, module.myRoomRankData);
    this.globalList.fill(module.globalRankData, module.myGloablRankData);
    this.isRankingDone = true;
    this.uniUpdate();
    // Makes the lists active before they are refreshed below; isRankingDone must be true by now,
    // or they would stay hidden.
    this.showParts();
    this.roomList.refresh();
    this.globalList.refresh();
  }

  /**
   * Called by the time manager each second and directly on opening and after a load. Once no time
   * is left it writes zeros, so a negative rest is never formatted.
   */
  uniUpdate(): void {
    const { leftTimeSec } = this.module;
    this.lbRemainTime.text = leftTimeSec > 0 ? Formatter.formatTime_day(leftTimeSec) : '00:00:00';
  }
  private showParts(): void {
    this.boxContent.active = this.isRankingDone;
    this.juhua.active = !this.isRankingDone;
    // Without a room the list would be empty, so it gives way to the join tip.
    this.svRoomRank.node.active = this.isRankingDone && this.module.isInRoom;
    this.showJoinTip();
  }
  private showJoinTip(): void {
    const { curScore, isInRoom, joinRoomRankScore } = this.module;
    // All three must hold: no room, the room tab chosen and the ranks loaded.
    this.joinTipsNode.active = !isInRoom && this.tab === RANKING.ROOM && this.isRankingDone;
    this.lbJoinTip.text =
      curScore >= joinRoomRankScore
        ? textOf(['小组正在组建中，请稍后', 'Your group is being formed. Please wait a moment.'])
        : textOf([
            `需要获得${joinRoomRankScore}点积分加入小组排行`,
            `Earn ${joinRoomRankScore} points to join a group ranking`,
          ]);
  }
}
