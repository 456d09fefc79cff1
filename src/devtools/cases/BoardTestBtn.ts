import { BaseComponent } from '../../core/BaseComponent.ts';
import { Button } from '../../engine/ui/Button.ts';

/** A button to try something on a board with; it does nothing yet. */
export class BoardTestBtn extends BaseComponent {
  static override readonly type = 'test.BoardTestBtn';
  static override readonly needs = [Button];

  protected onLoad(): void {
    this.node.on('click', () => {});
  }
}
