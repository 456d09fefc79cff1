import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import type { GridData } from '../GridData.ts';

enum ProdFillTipStatus {
  HIDE,
  WAIT_SHOW,
  SHOWING,
}

const WAIT = 5;
const SHOWN = 4;
const OUT = 0.33;
/** over the middle of the cell */
const ABOVE = 52;
/** the things are numbered from here */
const FIRST = 2400;

/** On the memorial board: a bubble over the fillable producer names the thing that it waits for while one lies there. */
export class ProdFillTips extends BaseComponent {
  static override readonly type = 'ProdFillTips';
  ani!: Animation;
  lbNum!: Label;
  private status = ProdFillTipStatus.HIDE;
  /** counts the attempts: one that waits ends when another has begun */
  private attempt = 0;
  private isLeaving = false;

  protected onLoad(): void {
    this.ani.node.active = false;
    this.onEvent(EVT.BOARD_READY, () => this.tryShow());
    this.onEvent(EVT.SHOW_PROD_FILL_TIPS, () => this.tryShow());
    this.onEvent(EVT.HIDE_PROD_FILL_TIPS, this.hide);
  }
  protected onEnable(): void {
    this.tryShow(true);
  }

  private get cells(): readonly GridData[] {
    return services.dataManager.boardDatas.get(BOARD_ID.MEMORIAL)?.gridsOnBoard ?? [];
  }
  private get producer(): GridData | undefined {
    return this.cells.find(({ thing }) => thing?.fillChanger && thing.attr.canFill);
  }
  private get isNeededThere(): boolean {
    const needed = this.producer?.thing?.fillChanger?.next;
    return needed !== undefined && this.cells.some(({ thing }) => thing?.id === needed && thing.isNormal);
  }

  /** @param forced also while the thing doesn't lie on the board */
  private async tryShow(forced = false): Promise<void> {
    if (this.status !== ProdFillTipStatus.HIDE) return;
    this.status = ProdFillTipStatus.WAIT_SHOW;
    const attempt = ++this.attempt;
    await this.waitSeconds(WAIT);
    if (!this.isValid || attempt !== this.attempt) return;
    if (!forced && this.status !== ProdFillTipStatus.WAIT_SHOW) return;
    const { producer } = this;
    const needed = producer?.thing?.fillChanger?.next;
    if (!producer?.gridCtrl || needed === undefined || !(forced || this.isNeededThere)) {
      this.status = ProdFillTipStatus.HIDE;
      return;
    }
    this.status = ProdFillTipStatus.SHOWING;
    const { node } = this.ani;
    node.active = true;
    this.lbNum.text = `${needed - FIRST}`;
    node.worldPosition = producer.gridCtrl.worldPosition;
    node.y += ABOVE;
    this.ani.play('anim_taskbubble_001_in');

    await this.waitSeconds(SHOWN);
    if (!this.isValid || attempt !== this.attempt) return;
    await this.hide();
    if (this.producer) this.tryShow();
  }

  private async hide(): Promise<void> {
    if (this.status === ProdFillTipStatus.HIDE || this.isLeaving) return;
    this.isLeaving = true;
    this.ani.play('anim_taskbubble_003_out');
    await this.waitSeconds(OUT);
    this.isLeaving = false;
    if (!this.isValid) return;
    this.ani.node.active = false;
    this.status = ProdFillTipStatus.HIDE;
    if (this.isNeededThere) this.tryShow();
  }
}
