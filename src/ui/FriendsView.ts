import { BaseComponent } from '../core/BaseComponent.ts';
import { platform } from '../engine/platform.ts';

/** Shows what the mini-game runtime draws of the player's friends, whose data the game itself can't read. */
export class FriendsView extends BaseComponent {
  static override readonly type = 'ui.FriendsView';
  private hide: (() => void) | undefined;

  protected onEnable(): void {
    this.hide = platform.host?.showFriends?.(this.node);
  }
  protected onDisable(): void {
    this.hide?.();
  }
}
