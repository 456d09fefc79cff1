import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import type { Payload } from '../../core/events/Payloads.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { Touch } from '../../engine/Touch.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { toast } from '../../ui/tips/toast.ts';
import { initAreaSpeed } from '../actions/areaSpeed.ts';
import { clearBoard } from '../actions/destruction.ts';
import type { MergeScreen } from '../MergeModule.ts';
import { activityPath } from './boardEntry.ts';

/** What the screen of an activity's board offers. */
interface ActivityScreen extends Component {
  /** 0 before the first initActBoard() */
  getBoardID(): BOARD_ID;
  /** Shows a board whose data has been loaded. */
  initActBoard(boardId: BOARD_ID): Promise<void>;
}

/** the component of each activity's screen; they live in later rooms */
const SCREENS: { readonly [board: number]: string } = {
  [BOARD_ID.MEMORIAL]: 'ActBoardMergeLayer',
  [BOARD_ID.MAKEUP]: 'ActBoardMergeLayer2',
};
/** seconds that an activity's screen is kept after the main board is back */
const KEPT = 10;
const AWAY = 100_000;

/** Shows one board at a time: the main one, or that of an activity, whose screen is loaded for it. */
export class MergeView extends BaseComponent implements MergeScreen {
  static override readonly type = 'MergeView';
  /** above all boards, for what moves freely */
  HoverNode!: Node;
  mergeNode!: Node;
  actBoardNode!: Node;
  private activity: ActivityScreen | null = null;
  /** names the look that it has, which may be another in the next run */
  private activityPath = '';
  private readonly loaded: Prefab[] = [];

  protected onLoad(): void {
    services.moduleManager.mergeModule.mergeView = this;
    this.actBoardNode.active = false;
    this.onEvent(EVT.THING_CHANGE_LAYER, ([, node, at]) => this.carry([node, at]));
    this.onEvent(EVT.ITEM_PARENT_NODE, this.carry);
  }
  protected onEnable(): void {
    Touch.multi = false;
  }
  override start(): void {
    services.eventMgr.emit(EVT.AFTER_LOAD_INIT);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.moduleManager.mergeModule.mergeView = null;
    this.destroyActivity();
  }

  private carry([node, at]: Payload<EVT.ITEM_PARENT_NODE>): void {
    this.HoverNode.add(node);
    node.worldPosition = at;
  }

  async setCurBoardAsync(boardId: BOARD_ID): Promise<void> {
    const isMain = boardId === BOARD_ID.MAIN;
    show(this.mergeNode, isMain);
    show(this.actBoardNode, !isMain);
    this.unschedule(this.destroyActivity);
    if (isMain) {
      if (this.loaded.length) this.scheduleOnce(this.destroyActivity, KEPT);
      const board = services.dataManager.getBoardDataByID(boardId);
      if (!board) {
        this.logger.error('update main board Property. boardData not exist! boardID:', boardId);
        return;
      }
      board.infinitePowerUI();
    } else if (!(await this.enterActivity(boardId))) {
      // without its screen nothing there would lead back
      services.dataManager.curBoardViewID = BOARD_ID.MAIN;
      return this.setCurBoardAsync(BOARD_ID.MAIN);
    }
    initAreaSpeed(boardId);
  }

  // ---- the boards of activities

  /** Tells whether the board is there; whatever failed has told the player. */
  private async enterActivity(boardId: BOARD_ID): Promise<boolean> {
    const { mergeModule, actMakeupBoardModule } = services.moduleManager;
    const screen = await this.loadActivity(boardId);
    if (!screen) {
      toast('act_board.asset_load_failed_msg');
      return false;
    }
    const [isLoaded] = await Promise.all([
      mergeModule.loadBoardInfo(boardId),
      boardId === BOARD_ID.MAKEUP ? actMakeupBoardModule.loadOrders() : undefined,
    ]);
    if (isLoaded) await screen.initActBoard(boardId);
    return isLoaded;
  }

  private async loadActivity(boardId: BOARD_ID): Promise<ActivityScreen | null> {
    const path = activityPath(boardId);
    if (this.activity?.getBoardID() === boardId && this.activityPath === path) return this.activity;
    this.destroyActivity();
    this.activityPath = path;
    if (!assets.has(path)) {
      this.logger.error('asset info not exist. boardID:', boardId);
      return null;
    }
    const prefab = await this.loadPrefab(path);
    if (!prefab) {
      this.logger.error('load act board asset fail. asset is null');
      return null;
    }
    assets.retain(prefab);
    this.loaded.push(prefab);
    this.activity = this.actBoardNode.add(prefab.build()).findComponent<ActivityScreen>(SCREENS[boardId]!);
    return this.activity;
  }
  private async loadPrefab(path: string): Promise<Prefab | null> {
    try {
      return await assets.load<Prefab>(path);
    } catch (error) {
      this.logger.error(error);
      return null;
    }
  }

  private readonly destroyActivity = (): void => {
    const board = this.activity?.getBoardID();
    if (board) clearBoard(board);
    this.actBoardNode.removeAllChildren();
    this.activity = null;
    for (const prefab of this.loaded.splice(0)) assets.release(prefab);
    this.logger.debug('destroy act board.');
  };
}

function show(node: Node, on: boolean): void {
  node.active = on;
  node.x = on ? 0 : AWAY;
}
