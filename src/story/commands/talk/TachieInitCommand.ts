import { Roles } from '../../../estate/stage/Roles.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { InstantCommand } from '../InstantCommand.ts';

/** Says whose portraits stand left and right. */
export class TachieInitCommand extends InstantCommand {
  static override readonly type = 'cmd.TachieInitCommand';
  isSetLeftTachie = true;
  leftTachieRole = Roles.None;
  leftFrameId = '';
  isLeftTachieActive = false;
  isSetRightTachie = true;
  rightTachieRole = Roles.None;
  rightFrameId = '';
  isRightTachieActive = false;

  override execute({ tachieCtrl }: StoryExecuteContext): void {
    tachieCtrl.reset();
    if (this.isSetLeftTachie)
      tachieCtrl.setTachieRoleLeft(this.leftTachieRole, this.leftFrameId, this.isLeftTachieActive);
    if (this.isSetRightTachie)
      tachieCtrl.setTachieRoleRight(this.rightTachieRole, this.rightFrameId, this.isRightTachieActive);
  }
}
