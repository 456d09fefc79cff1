import { TCContext } from '../../core/TCContext.ts';
import { assets, type PictureAsset } from '../../engine/assets/assets.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import type { Node } from '../../engine/Node.ts';
import { placeOf } from '../../engine/Sprite.ts';
import type { SpriteShadow } from '../../ui/pictures/SpriteShadow.ts';

/** Who shows a sprite, and knows whether it's in the part of the scene that is shown. */
export interface SpriteOwner {
  readonly isValid: boolean;
  checkSpriteVisible(sprite: Node): boolean;
}
interface Observer {
  readonly owner: SpriteOwner;
  readonly sprite: SpriteShadow;
}
type Result = (task: LoadTask, error: unknown, frame: PictureAsset | null) => void;

/** One picture on its way to all sprites that show it. */
export class LoadTask {
  uuid = '';
  /** the lowest starts first */
  priority = 0;
  /** attempts so far */
  retryTimes = 0;
  observers: Observer[] = [];
  /** moves on when the task is given up, so that an old load finds nobody */
  private use = 0;

  /** the file that holds the picture, perhaps with others */
  get file(): string {
    const frame = pictureAt(this.uuid);
    return frame ? placeOf(frame)[2] : this.uuid;
  }
  get isWanted(): boolean {
    return this.observers.some(({ owner, sprite }) => owner.checkSpriteVisible(sprite.node));
  }
  dropGone(): void {
    this.observers = this.observers.filter(({ owner, sprite }) => owner.isValid && sprite.isValid);
  }

  /** Loads the picture, after a longer pause with each attempt that failed. */
  async execute(done: Result): Promise<void> {
    const { use } = this;
    if (this.retryTimes > 0) await TCContext.waitSeconds(2 ** this.retryTimes);
    if (use !== this.use) return;
    let frame: PictureAsset | null = null;
    let problem: unknown;
    try {
      frame = await assets.load<PictureAsset>(this.uuid);
    } catch (error) {
      problem = error;
    }
    if (use !== this.use) return;
    this.retryTimes++;
    done(this, problem, frame);
  }
  cancel(): void {
    this.use++;
    Object.assign(this, { uuid: '', priority: 0, retryTimes: 0, observers: [] });
  }
}
