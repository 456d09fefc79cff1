import type { Voice } from '../platform.ts';

/** Plays clips by Web Audio. Browsers keep silent until the first touch; what began before is heard from then on. */
export class Sounds {
  private readonly context = new AudioContext();
  private readonly clips = new Map<string, Promise<AudioBuffer>>();
  private unlocked = false;

  constructor() {
    const unlock = () => {
      this.unlocked = true;
      this.listen();
    };
    for (const type of ['pointerup', 'keydown']) addEventListener(type, unlock, { once: true, capture: true });
    document.addEventListener('visibilitychange', () => this.listen());
  }
  /** silent in a hidden tab */
  private listen() {
    if (!this.unlocked) return;
    const change = document.hidden ? this.context.suspend() : this.context.resume();
    change.catch((error) => console.warn('sound', error));
  }

  play(clip: string, { volume, loop }: { volume: number; loop: boolean }): Voice {
    const gain = this.context.createGain();
    gain.gain.value = volume;
    gain.connect(this.context.destination);
    let settle!: () => void;
    const ended = new Promise<void>((resolve) => {
      settle = resolve;
    });
    let source: AudioBufferSourceNode | null = null;
    let timer = 0;
    let over = false;
    const end = () => {
      if (over) return;
      over = true;
      clearTimeout(timer);
      source?.disconnect();
      gain.disconnect();
      settle();
    };
    const start = (buffer: AudioBuffer) => {
      if (over) return;
      // a short sound that came while all was silent is over, not late
      if (!loop && this.context.state !== 'running') {
        timer = window.setTimeout(end, buffer.duration * 1000);
        return;
      }
      source = new AudioBufferSourceNode(this.context, { buffer, loop });
      source.connect(gain);
      source.onended = end;
      source.start();
    };
    this.load(clip).then(start, (error) => {
      console.warn(error);
      end();
    });
    return {
      get volume() {
        return gain.gain.value;
      },
      set volume(value) {
        gain.gain.value = value;
      },
      ended,
      stop: () => {
        if (source && !over) source.stop();
        end();
      },
    };
  }

  load(clip: string): Promise<AudioBuffer> {
    let loading = this.clips.get(clip);
    if (!loading) {
      loading = this.fetch(clip).catch((cause) => {
        this.clips.delete(clip); // the next who asks tries again
        throw new Error(`sound ${clip} can't be played`, { cause });
      });
      this.clips.set(clip, loading);
    }
    return loading;
  }
  private async fetch(clip: string): Promise<AudioBuffer> {
    const reply = await fetch(clip);
    if (!reply.ok) throw new Error(`status ${reply.status}`);
    return this.context.decodeAudioData(await reply.arrayBuffer());
  }
}
