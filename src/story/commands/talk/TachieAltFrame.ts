import { Roles } from '../../../estate/stage/Roles.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { InstantCommand } from '../InstantCommand.ts';

/** A portrait makes another face. */
export class TachieAltFrame extends InstantCommand {
  static override readonly type = 'cmd.TachieAltFrame';
  _role = Roles.None;
  _frameId = '';

  override execute({ tachieCtrl }: StoryExecuteContext): void {
    tachieCtrl.setRoleFrame(this._role, this._frameId);
  }
}
