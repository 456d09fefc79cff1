import { Logger } from '../../core/Logger.ts';
import { TCContext } from '../../core/TCContext.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { RemotePicture } from '../../engine/platform.ts';
import type { ImageLoader } from './ImageLoader.ts';

/** how many downloads run at once */
const AT_ONCE = 3;
/** how many pictures that nobody shows are kept */
const KEPT = 20;

/** The download of one address, for all loaders that want it. */
interface ImageLoadTask {
  readonly id: number;
  readonly url: string;
  /** the lowest starts first; each further loader lowers it */
  priority: number;
  picture: RemotePicture | null;
  isLoading: boolean;
  loaders: readonly ImageLoader[];
}

/** What all image loaders share: each address is downloaded once, the most wanted first. */
export class ImageTasks {
  private readonly logger = new Logger('tc.ImageLoader');
  private readonly byUrl = new Map<string, ImageLoadTask>();
  private waiting: readonly ImageLoadTask[] = [];
  /** wanted by no loader, oldest first */
  private pool: readonly ImageLoadTask[] = [];
  private inFlight = 0;
  /** when the last request went out: one does in each frame */
  private turn = Promise.resolve();

  pictureAt(url: string): RemotePicture | null {
    return this.byUrl.get(url)?.picture ?? null;
  }

  request(loader: ImageLoader, url: string): void {
    let task = this.byUrl.get(url);
    if (!task) {
      task = { id: this.byUrl.size + 1, url, priority: 1, picture: null, isLoading: false, loaders: [] };
      this.byUrl.set(url, task);
    }
    if (!task.loaders.includes(loader)) {
      task.loaders = [...task.loaders, loader];
      task.priority--;
    }
    this.pool = this.pool.filter((pooled) => pooled !== task);
    if (task.picture) loader.setSpriteFrame(task.picture);
    else if (!task.isLoading && !this.waiting.includes(task)) this.waiting = [...this.waiting, task];
    this.startNext();
  }

  release(loader: ImageLoader, url: string): void {
    const task = this.byUrl.get(url);
    if (!task?.loaders.includes(loader)) return;
    task.loaders = task.loaders.filter((other) => other !== loader);
    task.priority++;
    loader.setSpriteFrame(null);
    if (task.loaders.length) return;
    this.waiting = this.waiting.filter((queued) => queued !== task);
    this.pool = [...this.pool, task];
    this.evict();
  }

  private evict(): void {
    const loading: ImageLoadTask[] = [];
    while (this.pool.length > KEPT) {
      const [task, ...rest] = this.pool;
      this.pool = rest;
      if (task!.picture) this.free(task!);
      else if (task!.isLoading) loading.unshift(task!);
    }
    this.pool = [...this.pool, ...loading];
  }
  private free(task: ImageLoadTask): void {
    this.logger.info(`release -> [${task.id}] ${task.url}`);
    task.picture = null;
    try {
      assets.releaseRemote(task.url);
    } catch (error) {
      this.logger.error(error);
    }
  }

  private startNext(): void {
    this.waiting = this.waiting.toSorted((a, b) => a.priority - b.priority);
    while (this.inFlight < AT_ONCE && this.waiting.length) {
      const [task, ...rest] = this.waiting;
      this.waiting = rest;
      this.run(task!);
    }
  }
  private async run(task: ImageLoadTask): Promise<void> {
    this.inFlight++;
    task.isLoading = true;
    this.logger.info(`load -> [${task.id}] ${task.url}`);
    try {
      this.turn = this.turn.then(() => TCContext.waitForUpdate());
      await this.turn;
      task.picture = await assets.loadRemote(task.url);
    } catch (error) {
      this.logger.warn(error);
    }
    task.isLoading = false;
    this.inFlight--;
    this.logger.info(`complete -> [${task.id}] ${task.url}`);
    if (task.picture) for (const loader of task.loaders) loader.setSpriteFrame(task.picture);
    this.startNext();
  }
}
