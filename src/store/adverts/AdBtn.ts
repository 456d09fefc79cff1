/*
 * Each click turns the button off for one second and then on again, unless the component is no
 * longer valid by then; enabling the component also turns the button on, whatever state it had.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { Button } from '../../engine/ui/Button.ts';

/** Keeps an advert's button from being tapped twice. */
export class AdBtn extends BaseComponent {
  static override readonly type = 'ui.AdBtn';
  static override readonly needs = [Button];

  protected onLoad(): void {
    this.node.on('click', this.rest, this);
  }
  protected onEnable(): void {
    this.node.getComponent(Button)!.interactable = true;
  }
  private async rest(): Promise<void> {
    const button = this.node.getComponent(Button)!;
    button.interactable = false;
    await this.waitSeconds(1);
    if (this.isValid) button.interactable = true;
  }
}
