import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import type { BaseEstateUIBtn } from './BaseEstateUIBtn.ts';
import type { ESTATE_UI_LAYOUT_POS } from './ESTATE_UI_LAYOUT_POS.ts';

/** Buttons of the estate. Whenever the group appears, each of them decides anew whether it does. */
export class BaseEstateBtnGroup extends BaseComponent {
  static override readonly type: string = 'ui.BaseEstateBtnGroup';
  params: readonly BaseEstateUIBtn[] = [];
  private readonly byPopup = new Map<string, BaseEstateUIBtn>();

  protected onLoad(): void {
    this.onEvent(EVT.ESTATE_UI_BUTTON_SHOW, (change) => {
      if (change) this.get(change.id ?? '')?.checkShowHide(change.show ?? false);
    });
    for (const button of this.params) {
      button.node.active = false;
      button.node.active = true; // the change loads it, so that it hears of its feature while it's hidden
      button.setClickCallback((layoutPos, popID) => this._afterClicked(layoutPos, popID));
      button.node.active = false;
    }
  }
  protected onEnable(): void {
    for (const button of this.params) button.checkShowHide(true);
  }
  override start(): void {
    for (const button of this.params) this.byPopup.set(button.popID, button);
  }

  get(popID: string): BaseEstateUIBtn | undefined {
    return this.byPopup.get(popID);
  }
  protected _afterClicked(_layoutPos: ESTATE_UI_LAYOUT_POS, _popID: string): void {}
}
