/*
 * Starts a sound by its AudioName and returns without waiting, so the next command of a story can
 * begin at once.
 */
import { AudioName } from '../../../core/audio/AudioName.ts';
import { playSound } from '../../../core/audio/playSound.ts';
import { InstantCommand } from '../InstantCommand.ts';

export class PlaySoundCommand extends InstantCommand {
  static override readonly type = 'cmd.PlaySoundCommand';
  targetSound = AudioName.NONE;

  override execute(): void {
    playSound(this.targetSound);
  }
}
