import type { RewardedVideo } from '../../engine/MiniGameHost.ts';
import { platform } from '../../engine/platform.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import type { SimulatedNative } from './SimulatedNative.ts';
import type { Surroundings } from './Surroundings.ts';

/** After the last one no other video loads for a while. */
export type VideoEnd = 'watched' | 'closed' | 'closed, none follows';
export type ShowVideo = () => Promise<VideoEnd>;

const LENGTH = 5; // seconds
const LOADS = 1000;
/** how long no video loads when that is asked for */
const DROUGHT = 10_000;
const AGAIN = 3000;

/** Plays a video that one can only wait for or close. */
export async function showVideo(page: Surroundings): Promise<VideoEnd> {
  const answers: TextPair[] = [
    ['提前关闭', 'Close it early'],
    ['关闭，且下一部加载失败', 'Close it, and let the next ones fail to load'],
  ];
  const lines = [textOf(['广告正在播放……', 'An advert plays…'])];
  const chosen = await page.choose(lines, answers.map(textOf), LENGTH);
  return (['closed', 'closed, none follows'] as const)[chosen] ?? 'watched';
}

/** A video for development and tests. @param show null where none ever loads */
export class SimulatedVideo implements RewardedVideo {
  private loaded = () => {};
  private failed: Parameters<RewardedVideo['onError']>[0] = () => {};
  private closed: Parameters<RewardedVideo['onClose']>[0] = () => {};
  private noneUntil = 0;

  constructor(private readonly watch: ShowVideo | null) {}

  load(): void {
    if (!this.watch) return;
    platform.after(LOADS, () => {
      if (platform.uptime() < this.noneUntil) this.failed({ errCode: 1004, errMsg: 'no video' });
      else this.loaded();
    });
  }
  async show(): Promise<void> {
    const end = (await this.watch?.()) ?? 'closed';
    if (end === 'closed, none follows') this.noneUntil = platform.uptime() + DROUGHT;
    this.closed({ isEnded: end === 'watched' });
  }
  destroy(): void {}
  onLoad(listener: typeof this.loaded): void {
    this.loaded = listener;
  }
  onError(listener: typeof this.failed): void {
    this.failed = listener;
  }
  onClose(listener: typeof this.closed): void {
    this.closed = listener;
  }
}

/** Lets a native layer play videos, which it loads by itself. */
export function playVideos(native: SimulatedNative, watch: ShowVideo | null): void {
  const video = new SimulatedVideo(watch);
  const tell = (cbType: string, fields = {}) => native.raise('JAVA_SDK_TOP_ON_AD_RESULT', { cbType, ...fields });
  video.onLoad(() => tell('onLoad'));
  video.onError(() => {
    tell('onError');
    platform.after(AGAIN, () => video.load());
  });
  video.onClose((end) => {
    tell('onClose', { isEnd: end?.isEnded });
    video.load();
  });
  native.plugins.TCOnLoginPlugin = async () => video.load();
  native.plugins.TCTopOnPlugin = async () => {
    video.show(); // answers at once, however long it is watched
  };
}
