import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { refuse } from '../../ui/tips/refuse.ts';
import { toast } from '../../ui/tips/toast.ts';
import { addThingOnBoard, useCacheThingToGrid } from '../actions/creation.ts';
import { endTutorialStep } from '../guide/tutorial.ts';
import { findEmptyGrid } from '../questions/search.ts';

/** the tutorial's step in which a gift is placed */
const PLACING = 39;

/** One card of the gift queue. The front one puts its thing on the board. */
export class GiftControl extends BaseComponent {
  static override readonly type = 'GiftControl';
  gift_icon!: Sprite;
  giftBtn!: Button;
  /** the card's clips */
  anima!: Animation;
  /** those of the arrow over it */
  arrowAni!: Animation;
  thingId = 0;
  /** told when the thing is on its way to the board */
  whenUsed: (() => void) | null = null;
  private boardId = BOARD_ID.MAIN;
  private isBusy = false;

  init(boardId: BOARD_ID, thingId: number, isShown: boolean): void {
    this.boardId = boardId;
    this.thingId = thingId;
    this.node.active = isShown;
    services.dataManager.changeThingIconAsync(this.gift_icon, thingId);
    this.changeButtonEnabled(false);
  }
  protected onLoad(): void {
    this.giftBtn.node.on('click', this.onTap, this);
  }

  /** Only the front card can be used; an arrow points at it. */
  changeButtonEnabled(on = false): void {
    this.giftBtn.interactable = on;
    if (on === this.arrowAni.node.active) return;
    this.arrowAni.node.active = on;
    if (on) this.beckon();
  }
  private async beckon(): Promise<void> {
    await this.arrowAni.playAsync('anim_jiantou_001_in');
    if (this.isValid && this.giftBtn.interactable) this.arrowAni.play('anim_jiantou_002_loop');
  }
  changeIconActive(on: boolean): void {
    this.gift_icon.node.active = on;
  }
  async playAni(clip: string): Promise<void> {
    if (this.node.activeInTree) await this.anima.playAsync(clip);
  }

  private async onTap(): Promise<void> {
    const { dataManager, guideManager, networkManager } = services;
    if (!networkManager.isOpen()) {
      toast('common.bad_network_msg');
      return;
    }
    if (this.isBusy) return;
    this.isBusy = true;
    guideManager?._setFinger();
    await this.place();
    if (dataManager.guideStepCur === PLACING) endTutorialStep();
    this.isBusy = false;
  }

  private async place(): Promise<void> {
    const { boardId, thingId } = this;
    const cell = findEmptyGrid(boardId, true);
    if (cell < 0) {
      refuse(this.node, 'merge.not_enough_place_msg');
      return;
    }
    if (thingId <= 0) {
      this.logger.error('card without a thing. boardID:', boardId);
      return;
    }
    this.giftBtn.interactable = false;
    const from = this.gift_icon.node.worldPosition;
    if (await useCacheThingToGrid(boardId, thingId, cell)) {
      const queue = services.dataManager.getBoardDataByID(boardId)?.cacheThings ?? [];
      const at = queue.indexOf(thingId);
      if (at >= 0) queue.splice(at, 1);
      addThingOnBoard(boardId, thingId, cell, from, false);
      this.whenUsed?.();
      return;
    }
    this.logger.error('use cache thing fail. thingID:', thingId);
    if (this.isValid) this.giftBtn.interactable = true;
    // the server may have placed it all the same, and its answer got lost
    services.eventMgr.emit(EVT.REFRESH_BOARD_CACHE_THINGS, boardId);
  }
}
