import { assets, type SoundAsset } from '../../engine/assets/assets.ts';
import { platform } from '../../engine/platform.ts';
import { make, node } from '../../engine/prefab.ts';
import { BaseComponent } from '../BaseComponent.ts';
import { EVT } from '../EVT.ts';
import { services } from '../services.ts';
import { AudioName, AudioType } from './AudioName.ts';
import { AudioSource } from './AudioSource.ts';

/** milliseconds after which an effect that is still on its way is no longer heard */
const LATE = 1000;
/** seconds between two pieces of music; without them pieces that can't be had would chase one another */
const REST = 2;

/** One sound: its clip and how loud it plays. Music has one or more pieces, which follow one another. */
export class AudioConfig {
  clip: SoundAsset | null = null;
  /** the load that is in flight */
  loading: Promise<void> | null = null;

  constructor(
    readonly audioName: AudioName,
    public assetUUID: string,
    readonly volume = 1,
    readonly pieces: readonly string[] = [],
  ) {}

  /** The next piece takes the place of the one that has played. */
  turn(): void {
    if (!this.pieces.length) return;
    this.assetUUID = this.pieces[(this.pieces.indexOf(this.assetUUID) + 1) % this.pieces.length]!;
    this.clip = null;
  }
}

/** Plays one music and any number of effects. */
export class AudioRes extends BaseComponent {
  static override readonly type = 'AudioRes';
  private static _audio_channel_index = 1;
  audioConfigs: AudioConfig[] = [];
  private readonly _sndMap = new Map<AudioName, AudioConfig>();
  private _curMusic = AudioName.NONE;
  private _shouldMusicPlay = false;
  private _musicAudioSource!: AudioSource;
  /** the free channels; the one that was freed last goes first */
  private readonly _effectAudioSourcePool: AudioSource[] = [];

  protected onLoad() {
    for (const config of this.audioConfigs) this._sndMap.set(config.audioName, config);
    this._musicAudioSource = make(AudioSource, { loop: true });
    const rest = () => this.scheduleOnce(this.playNextPiece, REST);
    this.node.add(node('music', {}, [this._musicAudioSource])).on('ended', rest, this);
    services.audioMgr.init(this);
    platform.print('info', 'audio res onload');
    this.onEvent(EVT.FIRST_ENTER_GAME, this.preloadAll);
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
  /** All but music, which takes many times more memory than the rest together. */
  preloadAll(): Promise<void> {
    const effects = [...this._sndMap.values()].filter(({ pieces }) => !pieces.length);
    return this.preload(effects.map(({ audioName }) => audioName).sort((a, b) => a - b));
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
    const isMusic = type === AudioType.MUSIC;
    if (isMusic) {
      this._curMusic = name;
      this._shouldMusicPlay = true;
    }
    // an effect that is on its way is heard once, however often it was asked for
    else if (config.loading) return;
    const asked = platform.uptime();
    await this.load(config);
    if (!this.isValid) return;
    if (isMusic) this.playMusic();
    else if (config.clip && platform.uptime() - asked < LATE) this.playEffect(config.clip, config.volume);
  }

  /** Starts the music that was asked for last, unless it plays already or has been switched off. */
  private playMusic(): void {
    const source = this._musicAudioSource;
    const config = this._sndMap.get(this._curMusic);
    if (!config?.clip) return;
    if (source.clip !== config.clip) {
      source.stop();
      source.clip = config.clip;
      source.volume = config.volume;
      source.loop = config.pieces.length < 2;
    }
    if (this._shouldMusicPlay && !source.isPlaying) source.play();
  }
  private readonly playNextPiece = async (): Promise<void> => {
    if (this._musicAudioSource.isPlaying) return; // another music was asked for meanwhile
    const config = this._sndMap.get(this._curMusic)!;
    config.turn();
    await this.load(config);
    if (!this.isValid) return;
    if (config.clip) this.playMusic();
    else this.scheduleOnce(this.playNextPiece, REST);
  };
  private playEffect(clip: SoundAsset, volume: number): void {
    const channel = this._effectAudioSourcePool.pop() ?? this.addChannel();
    Object.assign(channel, { clip, volume });
    channel.play();
  }
  private addChannel(): AudioSource {
    const channel = make(AudioSource);
    const place = this.node.add(node(`audio_channel_${AudioRes._audio_channel_index++}`, {}, [channel]));
    place.on('ended', () => {
      channel.clip = null;
      this._effectAudioSourcePool.push(channel);
    });
    return channel;
  }

  stop(): void {
    this._shouldMusicPlay = false;
    this._musicAudioSource.stop();
  }
  resume(): void {
    this._shouldMusicPlay = true;
    this.playMusic();
  }
}
