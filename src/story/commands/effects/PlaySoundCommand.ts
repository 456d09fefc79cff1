import { AudioName } from '../../../core/audio/AudioName.ts';
import { EVT } from '../../../core/EVT.ts';
import { services } from '../../../core/services.ts';
import { InstantCommand } from '../InstantCommand.ts';

export class PlaySoundCommand extends InstantCommand {
  static override readonly type = 'cmd.PlaySoundCommand';
  targetSound = AudioName.NONE;

  override execute(): void {
    services.eventMgr.emit(EVT.AUDIO_PLAY, this.targetSound);
  }
}
