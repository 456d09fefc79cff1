import { InstantCommand } from '../InstantCommand.ts';

/** Kept for stories that name it; it ends nothing. */
export class StopEffectCommand extends InstantCommand {
  static override readonly type = 'cmd.StopEffectCommand';
  /** separated by commas */
  effectId = '';

  override execute(): void {}
}
