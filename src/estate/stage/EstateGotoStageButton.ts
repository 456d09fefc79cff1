import { BaseComponent } from '../../core/BaseComponent.ts';
import { DevSwitches } from '../../core/DevSwitches.ts';
import { EVT } from '../../core/EVT.ts';
import { EventNames } from '../../core/events/EventNames.ts';
import { services } from '../../core/services.ts';
import { Button } from '../../engine/ui/Button.ts';

/** Leads to another stage; shown once the player may go there. */
export class EstateGotoStageButton extends BaseComponent {
  static override readonly type = 'estate.EstateGotoStageButton';
  static override readonly needs = [Button];
  gotoStageId = 0;

  protected onLoad(): void {
    this.onEvent(EVT.ESTATE_TASK_STATE_CHANGE, this.updateVisible);
    this.node.on('click', this.clicked, this);
    this.updateVisible();
  }
  updateVisible(): void {
    if (!DevSwitches.IS_ESTATE_EDITOR) this.node.active = services.estateManager.canGotoStage(this.gotoStageId);
  }
  private clicked(): void {
    this.dispatchCustomEvent(EventNames.EVENT_ESTATE_GOTO_STAGE_BTN_CLICKED, this.gotoStageId);
  }
}
