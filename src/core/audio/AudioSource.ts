import type { SoundAsset } from '../../engine/assets/assets.ts';
import { Component } from '../../engine/Component.ts';
import { platform, type Voice } from '../../engine/platform.ts';

/** Plays one clip at a time, and emits "ended" on its node when that has run out. */
export class AudioSource extends Component {
  static override readonly type = 'AudioSource';
  clip: SoundAsset | null = null;
  volume = 1;
  loop = false;
  private voice: Voice | null = null;

  get isPlaying(): boolean {
    return this.voice !== null;
  }
  /** Plays its clip from the start. */
  async play(): Promise<void> {
    this.stop();
    if (!this.clip) return;
    const { volume, loop } = this;
    const voice = platform.playSound(this.clip.clip, { volume, loop });
    this.voice = voice;
    await voice.ended;
    if (this.voice !== voice) return; // stopped, or busy with another clip
    this.voice = null;
    this.node.emit('ended');
  }
  stop(): void {
    const { voice } = this;
    this.voice = null;
    voice?.stop();
  }
  protected onDestroy() {
    this.stop();
  }
}
