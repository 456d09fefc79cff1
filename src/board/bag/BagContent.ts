import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import type { PropertyType } from '../../net/schema/enums.ts';
import { ExtendBagRsp } from '../../net/schema/gen/gamesrv.ts';
import type { Packet } from '../../net/schema/gen/packet.ts';
import type { Tables } from '../../net/schema/tables.ts';
import { ModuleView } from '../../ui/ModuleView.ts';
import { ThingUI } from '../things/ThingUI.ts';
import type { BagModule, BagView } from './BagModule.ts';

/** The cells of the bag with its things, and one cell for sale after the last. */
export class BagContent extends ModuleView<BagModule> implements BagView {
  static override readonly type = 'BagContent';
  bagRow!: Prefab;
  thingUIPrefab!: Prefab;
  readonly ROW_GRID_COUNT = 5;

  protected onLoad(): void {
    this.module = services.moduleManager.bagModule;
    this.onEvent(EVT.BOARD_REFRESH_COMPLETE, this.show);
    this.bagExpandGridUI();
  }
  protected onEnable(): void {
    this.refreshBag();
  }
  protected onDisable(): void {
    for (const { thingCtrl } of services.dataManager.thingsInBag) thingCtrl?.removeFromParent();
  }
  private show(): void {
    this.bagExpandGridUI();
    if (this.node.activeInTree) this.refreshBag();
  }

  private cellAt(index: number): Node | undefined {
    const { ROW_GRID_COUNT } = this;
    return this.node.children[Math.floor(index / ROW_GRID_COUNT)]?.children[index % ROW_GRID_COUNT];
  }

  /** Gives every cell its look, with a row more when the one for sale needs it. */
  bagExpandGridUI(): void {
    const { ROW_GRID_COUNT, node } = this;
    const { bagGridCount } = services.dataManager;
    while (node.children.length * ROW_GRID_COUNT <= bagGridCount) node.add(this.bagRow.build());
    for (let i = 0; i < node.children.length * ROW_GRID_COUNT; i++) {
      const cell = this.cellAt(i)!;
      cell.find('bg')!.active = i < bagGridCount;
      cell.find('add_bg')!.active = i === bagGridCount;
    }
  }

  /** Puts the view of every thing into its cell. */
  refreshBag(): void {
    for (const [position, thing] of services.dataManager.thingsInBag.entries()) {
      if (!thing.thingCtrl) this.thingUIPrefab.build().getComponent(ThingUI)!.whenCreate(thing);
      const view = thing.thingCtrl!;
      this.cellAt(position)?.add(view);
      Object.assign(view, { x: 0, y: 0, scale: 1, angle: 0 });
      view.getComponent(ThingUI)?.pauseAni();
      thing.ctrl?.thingUIActive();
    }
  }

  bagExpand(row: Tables['Bagexpand'], type: PropertyType): void {
    this.module.bagExpand(row, type, (frame) => this.bagExpandCallBack(frame));
  }
  bagExpandCallBack(frame: Packet | null): void {
    const reply = frame && ExtendBagRsp.decode(frame.Body);
    if (!reply || isRefused(reply)) return;
    services.eventMgr.emit(EVT.CS_BAG_EXPAND, reply);
    services.dataManager.changePropertyItem(reply.CurProperty);
    if (this.isValid) this.bagExpandGridUI();
  }
}
