/*
 * Runs a popup with two tabs that share one scroll view: chapters with their open tasks, and the
 * skins of each unit. Selecting a tab swaps the scrolled box, starts the one filling of that list,
 * and reveals its rows when the filling is done. Rows are added one per frame, so each step after
 * a wait has to check that the panel still exists. A claimed reward is announced with
 * ASSEMBLY_REWARD_CHANGED, and the panel's own handler for it renews the red dots, the visible
 * rows and the empty tip.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import type { Toggle } from '../../engine/ui/Toggle.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { goToEstate } from '../../ui/views/goToEstate.ts';
import { type TaskItem, TaskStatus } from '../data/TaskItem.ts';
import type { UserEstateRegionInfo } from '../data/UserEstateRegionInfo.ts';
import type { UserEstateStageInfo } from '../data/UserEstateStageInfo.ts';
import type { UserEstateUnitInfo } from '../data/UserEstateUnitInfo.ts';
import { ESTATE_VIEW_STATUS } from '../ESTATE_VIEW_STATUS.ts';
import { EstateModule } from '../EstateModule.ts';
import { guideOn } from '../flows/guideOn.ts';
import { AssemblyEstateChapterInfo } from './AssemblyEstateChapterInfo.ts';
import { AssemblyEstateItem } from './AssemblyEstateItem.ts';
import { AssemblySuiteContentGroupItem } from './AssemblySuiteContentGroupItem.ts';
import { AssemblySuiteTitleItem } from './AssemblySuiteTitleItem.ts';
import { claim } from './claim.ts';
import { Rows } from './Rows.ts';
import { SkinIcons } from './SkinIcons.ts';

/** All that waits in the estate: chapters with what can be built, and sets of skins. */
export class AssemblyPanel extends BasePop {
  static override readonly type = 'estate.AssemblyPanel';
  lbTitle!: Label;
  tgEstate!: Toggle;
  tgEstateAni!: Animation;
  spRedDotEstate!: Sprite;
  tgSuite!: Toggle;
  tgSuiteAni!: Animation;
  spRedDotSuite!: Sprite;
  svContent!: ScrollView;
  emptyTipsNode!: Node;
  lbEmptyTips!: Label;
  btnGo!: ButtonFixed;
  boxEstate!: Node;
  estateTipsNode!: Node;
  estateTipsLabel!: Label;
  boxSuite!: Node;
  assemblySuiteTitleItemPrefab: Prefab | null = null;
  assemblySuiteContentGroupItemPrefab!: Prefab;
  assemblySuiteContentGroupLockItemPrefab!: Prefab;
  assemblyEstateItemPrefab!: Prefab;
  assemblyEstateChapterInfoPrefab!: Prefab;
  panelAni!: Animation;
  private estateRows!: Rows;
  private suiteRows!: Rows;
  /** each list is filled once, when its tab is first selected */
  private estateFeature: Promise<void> | null = null;
  /**
   * Holds the promise and not a flag, so that coming back to the tab during filling waits for the
   * same run instead of adding the rows twice.
   */
  private suiteFeature: Promise<void> | null = null;
  /**
   * The outcome of the last check of the estate list, kept so that a change of tab can bring the
   * tip back. It stays false until a check has found the list empty.
   */
  private _showEmpty = false;
  /**
   * Rows by unit id, so that a claim can refresh the right one. Locked rows are not entered here.
   */
  private readonly sets = new Map<string, AssemblySuiteContentGroupItem>();
  /**
   * One instance serves the cells of all sets, so the panel owns it and closes it in onDestroy.
   */
  private readonly icons = new SkinIcons();

  override afterLoaded(): void {
    this.spRedDotEstate.node.active = false;
    this.spRedDotSuite.node.active = false;
    // Both lists scroll in the same view port, so one height does for the two.
    const { height } = this.svContent.node.find('view_port')!;
    this.estateRows = new Rows(this.boxEstate, this.svContent, height);
    this.suiteRows = new Rows(this.boxSuite, this.svContent, height);
    this.btnGo.node.on('click', this.goToNextStage, this);
    for (const moved of ['scroll-began', 'scrolling']) this.svContent.node.on(moved, this._onScroll, this);
    this.onEvent(EVT.ASSEMBLY_REWARD_CHANGED, this._onAssemblyRewardChanged);
  }
  override onBeforeOpen(): void {
    const { viewStatus } = services.estateManager;
    const tab = viewStatus === ESTATE_VIEW_STATUS.TASK ? this.tgEstate : this.tgSuite;
    tab.isOn = true;
    // The toggle listeners are attached only after this, so the first tab is laid out by this
    // direct call, without the click sound and the tab animations of a tap.
    this._onToggle(tab, false);
    for (const toggle of [this.tgEstate, this.tgSuite]) toggle.node.on('toggled', () => this._onToggle(toggle, true));
    this.refreshRedDots();
  }
  protected onEnable(): void {
    this.panelAni.play('anim_assembly_panel_in');
  }
  override start(): void {
    guideOn();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.icons.close();
  }

  private refreshRedDots(): void {
    const { hasChapterReward, canBuild, hasSkinCollectReward } = services.estateManager;
    this.spRedDotEstate.node.active = hasChapterReward || canBuild;
    this.spRedDotSuite.node.active = hasSkinCollectReward;
  }

  // ---- tabs

  private async _onToggle(tab: Toggle, isTapped: boolean): Promise<void> {
    // A call for a tab that isn't on ends here; otherwise it would bring the wrong box to the
    // front.
    if (!tab.isOn) return;
    const isEstate = tab === this.tgEstate;
    const { svContent, boxEstate, boxSuite } = this;
    boxEstate.active = isEstate;
    boxSuite.active = !isEstate;
    svContent.content = isEstate ? boxEstate : boxSuite;
    // Comes after the content is swapped, so that it is the newly chosen list that starts at its
    // top.
    svContent.scrollToOffset({ y: 0 });
    if (isTapped) {
      playSound(AudioName.BUTTON_CLICK);
      this.tgEstateAni.play(isEstate ? 'anim_anniu1_dianji1' : 'anim_anniu1_shuidong1');
      this.tgSuiteAni.play(isEstate ? 'anim_anniu1_shuidong1' : 'anim_anniu1_dianji1');
    }
    this.estateTipsLabel.text = i18n.t(
      isEstate ? i18nKeys.ESTATE_CONSUME_DIAMOND_TO_COMPLETE_ORDERS_MSG : i18nKeys.ESTATE_CLICK_ESTATE_ICON_TO_GO_MSG,
    );
    AutoGenReportManger.genUserTrackReport(
      isEstate ? PAGE_TYPE.PAGE_TYPE_5011 : PAGE_TYPE.PAGE_TYPE_5012,
      USER_ACTION_TYPE.USER_ACTION_TYPE_4,
    );
    // The tip belongs to the estate tab alone. While that list is still filling, the stored value
    // is false, so the tip doesn't show too early.
    this.emptyTipsNode.active = isEstate && this._showEmpty;
    // Waits for the whole filling on the first visit; on later visits the stored promise is
    // usually done and the rows are revealed at once.
    await (isEstate ? this._updateEstateData() : this._updateSuiteData());
    // the player may have gone on to the other tab
    if (this.isValid && tab.isOn) await (isEstate ? this.estateRows : this.suiteRows).reveal();
  }
  private _onScroll(): void {
    (this.tgEstate.isOn ? this.estateRows : this.suiteRows).refresh();
  }

  private get stage(): UserEstateStageInfo | undefined {
    const { loadedStageInfo, curStageInfo } = services.estateManager;
    return loadedStageInfo ?? curStageInfo; // on the board none may have loaded yet
  }

  /** Adds the rows of a list, one in each frame, until none may follow any more. */
  private async fill(rows: readonly (() => unknown)[]): Promise<void> {
    // The check comes before each row because the panel may have been destroyed during the frame
    // waited for. A step that returns 'last' has already added its own row; only the steps after
    // it are dropped.
    for (const add of rows) {
      if (!this.isValid || add() === 'last') return;
      await this.nextFrame();
    }
  }

  // ---- what can be built

  private _updateEstateData(): Promise<void> {
    this.estateFeature ??= this.fillEstate();
    return this.estateFeature;
  }
  /** The chapters whose reward waits, the current one with its tasks, and the next. */
  private async fillEstate(): Promise<void> {
    const { regions = [], stageId } = this.stage ?? {};
    // Gives -1 when no chapter is current or the current one's reward is already claimed; then no
    // chapters are cut off and no tasks are listed.
    const current = regions.findIndex(({ isCurrentChapter, isRewardClaimed }) => isCurrentChapter && !isRewardClaimed);
    // The end of slice is exclusive, so + 2 keeps the current chapter and one more: with current
    // at index 2, indexes 0 to 3 stay. Claimed chapters are dropped from these below.
    const open = current < 0 ? regions : regions.slice(0, current + 2);
    const tasks = services.estateManager
      .getAllTasks()
      .filter(({ taskStatus, taskDef }) => taskStatus === TaskStatus.Unlocked && taskDef?.UnlockStageId === stageId);
    // Each step is a function, so a row is built only when its frame comes. The tasks follow
    // directly after the current chapter; at index -1 the lookup gives undefined, which equals no
    // region.
    await this.fill(
      open
        .filter(({ isRewardClaimed }) => !isRewardClaimed)
        .flatMap((region) => [
          () => this.addChapter(region),
          ...(region === regions[current] ? tasks : []).map((task) => () => this.addTask(task)),
        ]),
    );
    if (this.isValid) this.showEmptyTip();
  }
  private showEmptyTip(): void {
    // Counts the rows left in the box and not the data, so the same check works after filling and
    // after a claimed chapter has been removed.
    this._showEmpty = !this.boxEstate.children.length;
    this.emptyTipsNode.active = this._showEmpty && this.tgEstate.isOn;
    if (this._showEmpty) this.lbEmptyTips.text = i18n.t(i18nKeys.ESTATE_STAGE_TASKS_ALL_DONE_MSG);
  }
  private addTask(task: TaskItem): void {
    const row = this.assemblyEstateItemPrefab.build();
    row.getComponent(AssemblyEstateItem)!.setData(task);
    this.estateRows.add(row);
  }
  private addChapter(region: UserEstateRegionInfo): void {
    const row = this.assemblyEstateChapterInfoPrefab.build();
    const info = row.getComponent(AssemblyEstateChapterInfo);
    // A prefab without the component costs only this row: it is destroyed and logged, and the
    // filling goes on with the next step.
    if (!info) {
      row.destroy();
      const { stageId } = region.stage;
      this.logger.error('create assembly chapter info node fail. stageID:', stageId, '  regionID:', region.regionId);
      return;
    }
    info.setData(region);
    const wrapper = this.estateRows.add(row);
    // Set after the row is added, because the claim needs the node that add returned: that is the
    // one to destroy, not the row built here.
    info.claim = () => this._claimRegionReward(region, wrapper);
  }

  // ---- sets of skins

  private _updateSuiteData(): Promise<void> {
    this.suiteFeature ??= this.fillSuite();
    return this.suiteFeature;
  }
  private async fillSuite(): Promise<void> {
    // Each chapter gives a title and then its units. Units with fewer than two skins make no set
    // and are left out.
    await this.fill(
      (this.stage?.regions ?? []).flatMap((region) => [
        () => this.addTitle(region),
        ...region.units.filter(({ skins }) => skins.length > 1).map((unit) => () => this.addSet(unit)),
      ]),
    );
    // Not awaited, so the tab can reveal its rows while complete sets are still being claimed and
    // shown.
    if (this.isValid) this._checkUnitsReward();
  }
  private addTitle(region: UserEstateRegionInfo): void {
    // The title prefab may be null; the sets are then listed without titles.
    const row = this.assemblySuiteTitleItemPrefab?.build();
    if (!row) return;
    row.getComponent(AssemblySuiteTitleItem)!.lbTitle.text = region.regionName ?? '';
    this.suiteRows.add(row);
  }
  /** The first unit that isn't built yet ends the list. */
  private addSet(unit: UserEstateUnitInfo): 'last' | undefined {
    // Returning 'last' ends the filling for later chapters too. Units with 2, 0 and 1 obtained
    // skins give one set and one locked row, and the third is never added.
    if (unit.obtainedSkinNum <= 0) {
      const row = this.assemblySuiteContentGroupLockItemPrefab.build();
      const name = row.find('node/title/lb')?.getComponent<Label>('Label');
      if (name) name.text = unit.unitName ?? '';
      else this.logger.error('the locked row has no name');
      this.suiteRows.add(row);
      return 'last';
    }
    const row = this.assemblySuiteContentGroupItemPrefab.build();
    const set = row.getComponent(AssemblySuiteContentGroupItem)!;
    // Has to come before setData, which builds the cells and hands this on to them.
    set.icons = this.icons;
    set.setData(unit);
    this.suiteRows.add(row);
    this.sets.set(unit.unitId, set);
  }

  // ---- rewards

  private async _claimRegionReward(region: UserEstateRegionInfo, wrapper: Node): Promise<void> {
    const ask = () => EstateModule.Instance.sendGetNewChapterRewardReq(region.stage.stageId, region.regionId);
    const claimed = await claim(region, ask, (rsp) => this.logger.error('claim region reward fail. rsp:', rsp));
    // Without a successful claim the row stays, and no change is announced.
    if (!claimed) return;
    wrapper.destroy();
    // The handler of the event counts the children of the box, so the destroyed row gets two
    // frames to leave it first; otherwise the empty tip could miss the last chapter.
    await this.waitFrames(2);
    services.eventMgr.emit(EVT.ASSEMBLY_REWARD_CHANGED);
  }
  /** Takes what complete sets bring, one after another. */
  private async _checkUnitsReward(): Promise<void> {
    // Goes through the units of the whole stage, also those without a row. Waiting for each one
    // keeps two rewards from being claimed or shown at once.
    for (const unit of this.stage?.units ?? []) await this._tryGetUnitSkinReward(unit);
  }
  private async _tryGetUnitSkinReward(unit: UserEstateUnitInfo): Promise<void> {
    const { skins, obtainedSkinNum, unitId } = unit;
    // A set needs at least two skins and all of them obtained: 3 of 3 goes on, 2 of 3 stops here.
    if (skins.length < 2 || obtainedSkinNum < skins.length) return;
    const ask = () => EstateModule.Instance.sendGetSkinCollectionRewardReq(unitId);
    const claimed = await claim(unit, ask, (rsp) => this.logger.error('request skin collect reward status', rsp));
    if (!claimed) return;
    services.eventMgr.emit(EVT.ASSEMBLY_REWARD_CHANGED);
    const set = this.sets.get(unitId);
    // The unit may have no row, as the list ends at the first unbuilt unit, or the row may be gone
    // with the panel.
    if (set?.isValid) set.refresh();
    // The dots and the row are already up to date by now; this wait only holds back the next
    // unit's claim.
    await claimed.shown;
  }
  private _onAssemblyRewardChanged(): void {
    this.refreshRedDots();
    // A removed row shifts the others without any scrolling, so the visible list is refreshed by
    // hand.
    this._onScroll();
    // Before the estate tab is first selected its box is empty only because nothing was filled,
    // which must not count as all done.
    if (this.estateFeature && !this.boxEstate.children.length) this.showEmptyTip();
  }

  private async goToNextStage(): Promise<void> {
    playSound(AudioName.BUTTON_CLICK);
    this.close();
    // The focus event is sent only if goToEstate reports success.
    if (await goToEstate()) services.eventMgr.emit(EVT.ESTATE_FOCUS_TO_GOTO_STAGE_BUTTON);
  }
}
