/*
 * Finds a clip and a node on the stage, then waits while the node's Animation plays it. A missing
 * clip or target is logged and ends the command normally, so the story goes on.
 */
import { services } from '../../../core/services.ts';
import { Animation } from '../../../engine/motion/Animation.ts';
import type { Clip } from '../../../engine/motion/Clip.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

/** Plays a clip once on a part of the stage. */
export class PlayAnimationCommand extends SustainedCommand {
  static override readonly type = 'cmd.PlayAnimationCommand';
  targetPath = '';
  animationClip: Clip | null = null;
  /** of the project's clips, where none is given */
  animationClipName = '';

  protected override async executeInternal({ estateStageCtrl }: StoryExecuteContext): Promise<void> {
    const { animationClipName: name, targetPath } = this;
    // A clip given directly wins over a name.
    const clip = this.animationClip ?? (name ? services.projectConfig.getClip(name) : null);
    if (!clip) return this.logger.error('animation clip not set');
    const target = estateStageCtrl?.node.find(targetPath);
    if (!target) return this.logger.error('target node not found');
    // The copy overrides the clip's own repeat count and leaves the shared clip as it was.
    await target.getOrAddComponent(Animation).playAsync({ ...clip, times: 1 });
  }
}
