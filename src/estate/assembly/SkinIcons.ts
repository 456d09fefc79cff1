import { Logger } from '../../core/Logger.ts';
import { assets, type PictureAsset } from '../../engine/assets/assets.ts';
import type { AssemblySuiteContentItem } from './AssemblySuiteContentItem.ts';

const MOST_CACHED = 10;
const MOST_LOADS = 2;

/** The pictures of all skins in the list: few load at a time, those in view first, and few wait out of view. */
export class SkinIcons {
  private readonly logger = new Logger('AssemblySuiteContentItem');
  /** by path, the oldest first; each is held here */
  readonly cachedSpriteFrames = new Map<string, PictureAsset>();
  /** by path, who waits for it */
  readonly listeners = new Map<string, AssemblySuiteContentItem>();
  /** the next one first */
  waiting: AssemblySuiteContentItem[] = [];
  running = 0;
  private isClosed = false;

  /** Gives a picture from the cache to a cell that has come into view, or lets the cell wait for it. */
  show(cell: AssemblySuiteContentItem): void {
    const cached = this.cachedSpriteFrames.get(cell.iconPath);
    if (cached) {
      this.cachedSpriteFrames.delete(cell.iconPath);
      cell.icon = cached;
    } else {
      this.listeners.set(cell.iconPath, cell);
      this.waiting = [cell, ...this.waiting.filter((other) => other !== cell)];
    }
    this.maybeStart();
  }
  /** Takes back the picture of a cell that has left the view. */
  hide(cell: AssemblySuiteContentItem): void {
    const { icon, iconPath } = cell;
    if (!icon) return;
    cell.icon = null;
    if (this.isClosed || this.cachedSpriteFrames.size >= MOST_CACHED) assets.release(icon);
    else this.cachedSpriteFrames.set(iconPath, icon);
  }
  forget(cell: AssemblySuiteContentItem): void {
    this.hide(cell);
    if (this.listeners.get(cell.iconPath) === cell) this.listeners.delete(cell.iconPath);
    this.waiting = this.waiting.filter((other) => other !== cell);
  }
  /** Lets go of all pictures; those that still load are let go when they come. */
  close(): void {
    this.isClosed = true;
    this.waiting = [];
    this.listeners.clear();
    for (const icon of this.cachedSpriteFrames.values()) assets.release(icon);
    this.cachedSpriteFrames.clear();
  }

  private maybeStart(): void {
    const { waiting, running } = this;
    if (!waiting.length || running >= MOST_LOADS) return;
    const isAhead = this.cachedSpriteFrames.size + running < MOST_CACHED;
    const next = waiting.find((cell) => cell.isShown) ?? (isAhead ? waiting[0] : undefined);
    if (!next) return;
    this.waiting = waiting.filter((cell) => cell !== next);
    if (!this.waiting.length) this.logger.debug('wait queue cleared');
    this.load(next.iconPath);
  }
  private async load(path: string): Promise<void> {
    this.running++;
    this.logger.debug('load', path);
    try {
      const icon = await assets.load<PictureAsset>(path);
      if (!this.isClosed) this.take(path, icon);
    } catch (error) {
      this.logger.error('load', path, error);
    }
    this.running--;
    this.maybeStart();
  }
  private take(path: string, icon: PictureAsset): void {
    const listener = this.listeners.get(path);
    if (listener?.icon || this.cachedSpriteFrames.has(path)) return; // a cell that came back asked for it twice
    assets.retain(icon);
    if (listener?.isShown) {
      listener.icon = icon;
      return;
    }
    const [oldest] = this.cachedSpriteFrames.keys();
    if (this.cachedSpriteFrames.size >= MOST_CACHED) {
      assets.release(this.cachedSpriteFrames.get(oldest!)!);
      this.cachedSpriteFrames.delete(oldest!);
    }
    this.cachedSpriteFrames.set(path, icon);
  }
}
