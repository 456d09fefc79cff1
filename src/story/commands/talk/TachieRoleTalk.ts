import { services } from '../../../core/services.ts';
import { i18n } from '../../../ui/i18n/i18n.ts';
import type { TextKey } from '../../../ui/i18n/languages.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SKIP } from '../../tachie/ConversationPanelCtrl.ts';
import { Side } from '../../tachie/TachieCtrl.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

/** The text of a key in the client's own table, or else in the server's. */
const textAt = (key: string): string =>
  key && (i18n.t(key as TextKey) || (services.tableManager.getServerI18NRes()[key] ?? ''));

/** Somebody says a line, and the player taps on or skips the rest. */
export class TachieRoleTalk extends SustainedCommand {
  static override readonly type = 'cmd.TachieRoleTalk';
  _titleTextI18NKey: TextKey | (string & {}) = '';
  titleSide = Side.Left;
  _conversationTextI18NKey: TextKey | (string & {}) = '';
  /** whether this line can be skipped */
  sanSkip = true;
  isPlayEnterAnimation = false;
  /** kept for stories that name it; it changes nothing */
  isPlayLeaveAnimation = false;

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    if (ctx.isSkip) return;
    const { tachieCtrl } = ctx;
    const { panelCtrl, touchEmpty } = tachieCtrl;
    touchEmpty.active = true;
    panelCtrl.node.active = true;
    try {
      panelCtrl.init(textAt(this._titleTextI18NKey), this.titleSide === Side.Left);
      tachieCtrl.canSkip = this.sanSkip;
      if (this.isPlayEnterAnimation) await tachieCtrl.playConversationAppearAsync();
      await panelCtrl.playConversationTyping(textAt(this._conversationTextI18NKey));
    } catch (reason) {
      if (reason !== SKIP) throw reason;
      ctx.isSkip = true;
    } finally {
      touchEmpty.active = false;
    }
  }
}
