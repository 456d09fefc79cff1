import { SustainedCommand } from '../SustainedCommand.ts';

/** Kept for stories that name it; it shows nothing. */
export class PlayEffectCommand extends SustainedCommand {
  static override readonly type = 'cmd.PlayEffectCommand';
  targetPath = '';
  isAutoDestroy = true;
  effectId = '';

  protected override async executeInternal(): Promise<void> {}
}
