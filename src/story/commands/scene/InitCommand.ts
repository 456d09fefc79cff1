/*
 * Hides the game's buttons and top bar if isHideGameUI is set, and portraits always. It shows
 * nothing again itself, so whatever it hides stays hidden when it returns.
 */
import { services } from '../../../core/services.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { InstantCommand } from '../InstantCommand.ts';

/** Clears the screen for a story. */
export class InitCommand extends InstantCommand {
  static override readonly type = 'cmd.InitCommand';
  isHideGameUI = true;
  /** portraits are hidden in any case */
  isHideRoles = true;

  override execute({ tachieCtrl, uiCtrl }: StoryExecuteContext): void {
    const { propertyUI } = services;
    if (this.isHideGameUI) {
      uiCtrl?.hideUI();
      // Either part of the interface may be absent, so each is checked separately.
      if (propertyUI) propertyUI.node.active = false;
    }
    tachieCtrl.hideAll();
    this.logger.debug('top bar:', propertyUI?.node.active, 'buttons:', uiCtrl?.node.active);
  }
}
