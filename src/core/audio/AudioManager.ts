import { EVT } from '../EVT.ts';
import { Singleton } from '../Singleton.ts';
import { services } from '../services.ts';
import { type AudioName, AudioType } from './AudioName.ts';
import type { AudioRes } from './AudioRes.ts';

/** The player's two switches, between those who ask for sounds and the one who plays them. */
export class AudioManager extends Singleton<AudioManager>() {
  private _ctrl: AudioRes | null = null;
  private _musicOn = true;
  private _soundOn = true;

  get musicOn(): boolean {
    return this._musicOn;
  }
  set musicOn(on: boolean) {
    this._musicOn = on;
    services.storeManager.setItem('music', on ? 1 : 0);
    if (on) this._ctrl?.resume();
    else this._ctrl?.stop();
  }
  get soundOn(): boolean {
    return this._soundOn;
  }
  set soundOn(on: boolean) {
    this._soundOn = on;
    services.storeManager.setItem('sound', on ? 1 : 0);
  }

  init(ctrl: AudioRes): void {
    const { eventMgr, storeManager } = services;
    this._ctrl = ctrl;
    eventMgr.on(EVT.AUDIO_PLAY, this.whenAsked, this);
    this.musicOn = storeManager.getItem('music') !== 0;
    this.soundOn = storeManager.getItem('sound') !== 0;
  }
  private whenAsked(sound: AudioName | readonly [AudioName, AudioType]): void {
    if (typeof sound === 'number') this.play(sound);
    else this.play(...sound);
  }

  play(name: AudioName, type = AudioType.SOUND): void {
    if (type === AudioType.SOUND ? this._soundOn : type === AudioType.MUSIC && this._musicOn)
      this._ctrl?.play(name, type);
  }
}
