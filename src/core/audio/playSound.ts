import { EVT } from '../EVT.ts';
import { services } from '../services.ts';
import type { AudioName, AudioType } from './AudioName.ts';

export function playSound(sound: AudioName | [AudioName, AudioType]): void {
  services.eventMgr.emit(EVT.AUDIO_PLAY, sound);
}
