import { Roles } from '../../../estate/stage/Roles.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

const EVERYBODY = [Roles.None, Roles.Girl, Roles.Boy, Roles.Dog];

/** One portrait speaks from now on, the others listen. */
export class TachieTurnTo extends SustainedCommand {
  static override readonly type = 'cmd.TachieTurnTo';
  _targetRole = Roles.None;

  protected override async executeInternal({ isSkip, tachieCtrl }: StoryExecuteContext): Promise<void> {
    if (!isSkip) return tachieCtrl.playActiveRoleAnimationAsync(this._targetRole);
    for (const role of EVERYBODY) tachieCtrl.setRoleActive(role, role === this._targetRole);
  }
}
