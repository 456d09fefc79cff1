import { assets, type SoundAsset } from '../engine/assets/assets.ts';
import { platform, type Voice } from '../engine/platform.ts';
import { AudioName, AudioType } from './AudioName.ts';
import { BaseComponent } from './BaseComponent.ts';
import { EVT } from './EVT.ts';
import { services } from './services.ts';

/** One sound: its clip and how loud it plays. */
export class AudioConfig {
  clip: SoundAsset | null = null;
  /** the load that is in flight */
  loading: Promise<void> | null = null;

  constructor(
    readonly audioName: AudioName,
    readonly assetUUID: string,
    readonly volume = 1,
  ) {}
}

/** Plays one music and any number of effects. */
export class AudioRes extends BaseComponent {
  static override readonly type = 'AudioRes';
  audioConfigs: AudioConfig[] = [];
  private readonly _sndMap = new Map<AudioName, AudioConfig>();
  private _curMusic = AudioName.NONE;
  private _shouldMusicPlay = false;
  private music: { readonly name: AudioName; readonly voice: Voice } | null = null;

  protected onLoad() {
    for (const config of this.audioConfigs) this._sndMap.set(config.audioName, config);
    services.audioMgr.init(this);
    this.logger.debug('audio res onload');
    this.onEvent(EVT.FIRST_ENTER_GAME, this.preloadAll);
  }
  protected override onDestroy() {
    super.onDestroy();
    this.silence();
  }

  /** One clip a frame, so that the game stays smooth. */
  async preload(names: readonly AudioName[]): Promise<void> {
    for (const name of names) {
      const config = this._sndMap.get(name);
      if (!config) continue;
      await this.load(config);
      await this.nextFrame();
    }
  }
  preloadAll(): Promise<void> {
    return this.preload([...this._sndMap.keys()].sort((a, b) => a - b));
  }

  /** A load that yields no clip costs this one sound; the next request tries again. */
  private load(config: AudioConfig): Promise<void> {
    if (config.clip || !config.assetUUID) return Promise.resolve();
    config.loading ??= assets
      .load<SoundAsset>(config.assetUUID)
      .then(
        (clip) => {
          config.clip = clip;
        },
        (error) => this.logger.debug('no clip for', AudioName[config.audioName], error),
      )
      .finally(() => {
        config.loading = null;
      });
    return config.loading;
  }

  async play(name: AudioName, type: AudioType): Promise<void> {
    const config = this._sndMap.get(name);
    if (!config) return;
    this.logger.debug('play audio:', AudioName[name], ' --', AudioType[type]);
    if (type === AudioType.MUSIC) {
      this._curMusic = name;
      this._shouldMusicPlay = true;
    }
    if (!config.clip) await this.load(config);
    if (!config.clip || !this.isValid) return;
    if (type === AudioType.MUSIC) this.startMusic();
    else platform.playSound(config.clip.clip, { volume: config.volume, loop: false });
  }

  /** Starts the music that was asked for last, unless it plays already or has been switched off. */
  private startMusic(): void {
    const config = this._sndMap.get(this._curMusic);
    if (!this._shouldMusicPlay || !config?.clip || this.music?.name === this._curMusic) return;
    this.silence();
    const voice = platform.playSound(config.clip.clip, { volume: config.volume, loop: true });
    this.music = { name: this._curMusic, voice };
  }
  private silence(): void {
    this.music?.voice.stop();
    this.music = null;
  }

  stop(): void {
    this._shouldMusicPlay = false;
    this.silence();
  }
  resume(): void {
    this._shouldMusicPlay = true;
    this.startMusic();
  }
}
