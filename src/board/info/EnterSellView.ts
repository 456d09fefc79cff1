import { services } from '../../core/services.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { sellThing } from '../actions/selling.ts';
import type { GridData } from '../GridData.ts';

interface Place extends PopupOpenData {
  boardID: BOARD_ID;
  gridIndex: number;
}

/** Asks before something rare is sold. */
export class EnterSellView extends BasePop {
  static override readonly type = 'EnterSellView';
  cancelBtn!: Button;
  enterBtn!: Button;
  icon!: Sprite;
  private cell: GridData | undefined;

  protected override onLoad(): void {
    super.onLoad();
    this.enterBtn.node.on('click', this.sell, this);
    this.cancelBtn.node.on('click', this.dismiss, this);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.cell = undefined;
    if (!data) {
      this.logger.error('params data error.');
      return;
    }
    const { boardID, gridIndex } = data as Place;
    this.cell = services.dataManager.getBoardDataByID(boardID)?.gridsOnBoard[gridIndex];
    const { thing } = this.cell ?? {};
    if (thing) services.dataManager.changeThingIconAsync(this.icon, thing.id);
    else this.logger.error('nothing to sell. board:', boardID, 'cell:', gridIndex);
  }

  private sell(): void {
    const { thing } = this.cell ?? {};
    if (!thing) {
      this.logger.error('it is gone.');
      return;
    }
    sellThing(thing);
    this.close();
  }
}
