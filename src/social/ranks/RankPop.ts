/*
 * Switches between three rankings, of which GlobalRanks and AreaRanks fill two and a separate
 * friends' view draws the third. Opening registers for the events, onInit picks the tab, and
 * onOpened starts the first loading. A change of tab asks for the permissions it needs, uploads
 * the profile and requests data, which comes back through RankModule's events and not as a return
 * value. A counter marks waiting steps as outdated once the tab changes or the popup closes.
 */
import { EVT } from '../../core/EVT.ts';
import type { Payload } from '../../core/events/Payloads.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import type { UserInfoResult } from '../../engine/MiniGameHost.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import type { Toggle } from '../../engine/ui/Toggle.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import type { FriendsDrawing } from '../../ui/friends/FriendsDrawing.ts';
import { postToFriends } from '../../ui/friends/friendsView.ts';
import { ProfileUpload } from '../../ui/friends/ProfileUpload.ts';
import type { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { AreaRanks } from './AreaRanks.ts';
import { GlobalRanks } from './GlobalRanks.ts';
import type { RankAreaItem } from './RankAreaItem.ts';
import type { AreaRankData } from './RankModule.ts';
import type { RankPopItem } from './RankPopItem.ts';
import { lastTabKey, type RankParam, type RankTab } from './rankTabs.ts';

const TABS = ['friend', 'global', 'area'] as const;
const CLIPS = {
  friend: 'anim_an_paihangbang_haoyoubang',
  global: 'anim_an_paihangbang_quanguobang',
  area: 'anim_an_paihangbang_diqubang',
} as const;

/** The rankings by stars: of the player's friends, of all players and of the regions. */
export class RankPop extends BasePop {
  static override readonly type = 'pop.RankPop';
  override _dType = DialogType.DG_Rank;
  tgFriend!: Toggle;
  tgGlobal!: Toggle;
  tgArea!: Toggle;
  boxFriend!: Node;
  boxGlobal!: Node;
  boxArea!: Node;
  subContextView!: FriendsDrawing;
  /** while a ranking loads */
  juhua!: Node;
  svGlobalRank!: ScrollView;
  loaderAvatar1st!: ImageLoader;
  loaderAvatar2nd!: ImageLoader;
  loaderAvatar3rd!: ImageLoader;
  lbNick1st!: Label;
  lbNick2nd!: Label;
  lbNick3rd!: Label;
  globalRankStubPrefab!: Prefab;
  globalRankPrefab!: Prefab;
  globalSelfRankRow!: RankPopItem;
  svAreaRank!: ScrollView;
  areaRankRow1st!: RankAreaItem;
  areaRankRow2nd!: RankAreaItem;
  areaRankRow3rd!: RankAreaItem;
  areaRankStubPrefab!: Prefab;
  areaRankPrefab!: Prefab;
  areaSelfRankRow!: RankAreaItem;
  lbRemainTime!: Label;
  lbInSettle!: Label;
  btnFriendInvite!: Button;
  btnAreaInvite!: Button;
  btnAreaChange!: Button;
  btnAreaReward!: Button;
  popAni!: Animation;
  toggleAni!: Animation;

  private globalRanks!: GlobalRanks;
  private areaRanks!: AreaRanks;
  private tab: RankTab = 'global';
  /** which rankings have something to show */
  private readonly isDone = { friend: false, global: false, area: false };
  private user: UserInfoResult | null = null;
  private readonly upload = new ProfileUpload();
  /** counts the changes of the tab, so that a late answer doesn't bring an earlier one back */
  private changes = 0;

  protected override onLoad(): void {
    super.onLoad();
    this.globalRanks = new GlobalRanks(this);
    // The reload's answer returns through the event to whenAreaUpdated, like that of an ordinary
    // loading.
    this.areaRanks = new AreaRanks(this, () => services.rankModule.loadAreaRank());
    for (const tab of TABS) this.toggles[tab].node.on('toggled', () => this.whenToggled(tab), this);
    for (const { node } of [this.btnFriendInvite, this.btnAreaInvite])
      node.on('click', () => services.socialManager.shareAppMessage('rank'), this);
  }
  protected onEnable(): void {
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }
  protected onDisable(): void {
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    // Done here as well as before closing, so a popup destroyed without being closed leaves no
    // listener behind.
    this.stopListening();
    this.globalRanks.destroy();
    this.areaRanks.destroy();
  }
  /**
   * Runs whichever tab is shown, so the regions' time goes on and a settled period is asked for
   * again behind the other rankings.
   */
  uniUpdate(): void {
    this.areaRanks.tick();
  }

  private get toggles(): Readonly<Record<RankTab, Toggle>> {
    return { friend: this.tgFriend, global: this.tgGlobal, area: this.tgArea };
  }
  private get boxes(): Readonly<Record<RankTab, Node>> {
    return { friend: this.boxFriend, global: this.boxGlobal, area: this.boxArea };
  }

  override onBeforeOpen(): void {
    services.eventMgr.on(EVT.GLOBAL_RANK_DATA_UPDATED, this.whenGlobalUpdated, this);
    services.eventMgr.on(EVT.AREA_RANK_DATA_UPDATED, this.whenAreaUpdated, this);
  }
  private stopListening(): void {
    services.eventMgr.off(EVT.GLOBAL_RANK_DATA_UPDATED, this.whenGlobalUpdated, this);
    services.eventMgr.off(EVT.AREA_RANK_DATA_UPDATED, this.whenAreaUpdated, this);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { tab = 'global', user = null } = (data?.param ?? {}) as RankParam;
    this.user = user;
    this.isDone.friend = this.isDone.global = false;
    this.tab = tab; // known before its toggle tells, which then changes nothing
    this.toggles[tab].isOn = true;
    this.fitToggles();
    // Nothing of the last opening may show before onOpened starts the loading.
    for (const box of Object.values(this.boxes)) box.active = false;
    this.juhua.active = true;
  }
  override onOpened(): void {
    this.changeTab();
  }
  override onBeforeClose(): void {
    // Outdates what is still waiting, so a late answer can't switch tabs or store one after
    // closing.
    this.changes++;
    this.stopListening();
  }

  // ---- tabs

  private whenToggled(tab: RankTab): void {
    this.fitToggles();
    // The toggle that goes off stops here, and so does the one that onInit or a click sets to the
    // present tab.
    if (!this.toggles[tab].isOn || tab === this.tab) return;
    this.toggleAni.play(CLIPS[tab]);
    this.tab = tab;
    this.changeTab();
  }
  /** The one that is on is larger. */
  private fitToggles(): void {
    for (const { node, isOn } of Object.values(this.toggles)) {
      // The toggle takes the size of the background it shows, which differs between on and off.
      const { width, height } = node.find(isOn ? 'bgOn' : 'bgOff')!;
      node.setSize(width, height);
    }
  }
  private showParts(): void {
    const { tab, isDone } = this;
    // The friends' box appears even before permission is given; the other two wait for their data.
    // As only the present tab's box can be active, data for another tab may arrive without coming
    // to the front.
    for (const each of TABS) this.boxes[each].active = each === tab && (isDone[each] || each === 'friend');
    this.subContextView.node.active = isDone.friend;
    this.juhua.active = !isDone[tab];
  }

  private async changeTab(): Promise<void> {
    // If the count goes from 4 to 5 here and a click makes it 6, isOver becomes true for the
    // change that holds 5, and it stops after its next await.
    const change = ++this.changes;
    const isOver = () => change !== this.changes;
    const { tab } = this;
    this.showParts();
    // Not awaited: the tab is animated and stored while the permission may still be open.
    if (tab === 'friend') this.showFriends(isOver);
    else {
      // Hides a list that was filled before until the new loading ends, although isDone would let
      // showParts display it.
      this.boxes[tab].active = false;
      this.juhua.active = true;
      await this.load(tab, isOver);
      if (isOver()) return;
      this.showParts();
    }
    this.popAni.play('anim_paihangbang_qiehuang');
    // Stored only by a change that wasn't overtaken; RankBtn reads it for the next opening.
    platform.storage.set(lastTabKey(), tab);
  }

  private async showFriends(isOver: () => boolean): Promise<void> {
    if (!this.isDone.friend) {
      const isAllowed = await services.socialManager.checkAuthSettingAsync('scope.WxFriendInteraction', true, true);
      if (isOver()) return;
      if (!isAllowed) {
        // Without the permission a known player goes on to the ranking of all, by way of the
        // toggle and whenToggled. One who isn't known would be asked there again, so the popup
        // closes instead.
        if (this.user) this.tgGlobal.isOn = true;
        else this.close();
        return;
      }
      this.isDone.friend = true;
    }
    this.showParts();
    // The view is told who the player is before it is asked to update the list.
    postToFriends({ type: 'init', module: 'rank', myOpenId: platform.storage.get('openid') });
    postToFriends({ type: 'updateRankList' });
  }

  /** Others see the player in these rankings, so they need to know him; without that there are only friends. */
  private async load(tab: 'global' | 'area', isOver: () => boolean): Promise<void> {
    if (!this.user) {
      const [isAllowed, user] = await services.socialManager.checkAndAuthUserInfoAsync(true);
      if (isOver()) return;
      if (isAllowed) this.user = user as UserInfoResult;
      else {
        // Turning this toggle on starts a change of its own, and that makes the caller's change
        // outdated.
        this.tgFriend.isOn = true;
        return;
      }
    }
    // The profile goes up before the ranking is requested, so the server can already use it for
    // the answer.
    await this.upload.send(this.user);
    if (isOver()) return;
    const { rankModule } = services;
    await (tab === 'global' ? rankModule.loadGlobalRank() : rankModule.loadAreaRank());
  }

  /**
   * Also runs when a loading was started elsewhere, such as by RankModule after the stars grew.
   */
  private whenGlobalUpdated([best, own]: Payload<EVT.GLOBAL_RANK_DATA_UPDATED>): void {
    this.globalRanks.fill(best, own);
    this.isDone.global = true;
    this.showParts();
    // Follows showParts, so that the list is refreshed when its box is already active.
    this.globalRanks.refresh();
  }
  private whenAreaUpdated(data: AreaRankData): void {
    this.areaRanks.fill(data);
    this.isDone.area = true;
    // Shows the new period's time right away instead of up to a second later; fill must have set
    // the end before.
    this.areaRanks.tick();
    this.showParts();
    this.areaRanks.refresh();
  }
}
