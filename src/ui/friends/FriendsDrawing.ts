import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';

/** Shows what the mini-game runtime draws of the player's friends, whose data the game itself can't read. */
export class FriendsDrawing extends BaseComponent {
  static override readonly type = 'ui.FriendsDrawing';
  /** shown where nobody draws them */
  standIn: Node | null = null;
  private hide: (() => void) | undefined;

  protected onEnable(): void {
    this.hide = platform.host?.showFriends?.(this.node);
    if (this.standIn) this.standIn.active = !this.hide;
  }
  protected onDisable(): void {
    this.hide?.();
  }
}
