import { EVT } from '../../core/EVT.ts';
import type { Payload } from '../../core/events/Payloads.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { Component } from '../../engine/Component.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';

const COMES = 'chuxianfront';
const STAYS = 'chuxian';
const GOES = 'chuxianafter';

/** The circle around the thing that a dragged one would act on. */
export class Hover extends Component {
  static override readonly type = 'Hover';
  fx_circle_prefab!: Prefab;
  private circle!: Skeleton;
  private readonly logger = new Logger('Hover');

  protected onLoad(): void {
    const node = this.node.add(this.fx_circle_prefab.build());
    node.active = false;
    this.circle = node.findComponent(Skeleton)!;
    this.circle.completeListener = (name) => {
      if (name !== COMES && name !== STAYS) node.active = false;
    };
  }
  protected onEnable(): void {
    services.eventMgr.on(EVT.THING_MERGE_FX_CIRCLE, this.show, this);
  }
  protected onDisable(): void {
    services.eventMgr.off(EVT.THING_MERGE_FX_CIRCLE, this.show, this);
  }

  private show([boardId, cell, clip]: Payload<EVT.THING_MERGE_FX_CIRCLE>): void {
    const { circle } = this;
    if (cell === -1) {
      circle.setAnimation(0, GOES);
      return;
    }
    circle.node.active = true;
    circle.setAnimation(0, clip ?? COMES);
    if (!clip) circle.addAnimation(0, STAYS, true);
    this.place(boardId, cell, clip ? '_playChargeSpine' : 'playSpineCircle');
  }
  private place(boardId: BOARD_ID, cell: number, operation: string): void {
    const board = services.dataManager.getBoardDataByID(boardId);
    const at = board?.gridsOnBoard[cell]?.gridCtrl;
    if (!board) this.logger.error(`${operation} error. boardData not exist! boardID:`, boardId);
    if (at) this.circle.node.worldPosition = at.worldPosition;
  }
}
