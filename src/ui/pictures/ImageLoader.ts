import { BaseComponent } from '../../core/BaseComponent.ts';
import { TCContext } from '../../core/TCContext.ts';
import type { Picture, Sprite } from '../../engine/Sprite.ts';
import { SizeLimitedScaler } from '../SizeLimitedScaler.ts';
import { ImageTasks } from './ImageTasks.ts';

/** Shows a picture from another host, such as a player's avatar, in a sprite. */
export class ImageLoader extends BaseComponent {
  static override readonly type = 'tc.ImageLoader';
  /** shown while there is no picture */
  defaultSpriteFrame: Picture | null = null;
  private _render: Sprite | null = null;
  private _url = '';

  private get tasks(): ImageTasks {
    return TCContext.singletonPlainClass(ImageTasks);
  }

  get url(): string {
    return this._url;
  }
  /** The same address changes nothing, not even after a failed download. */
  set url(url: string) {
    if (url === this._url) return;
    const old = this._url;
    this._url = url;
    if (old) this.tasks.release(this, old);
    if (url) this.tasks.request(this, url);
  }
  /** the sprite that shows the picture; rows that are used again change it with the address */
  get render(): Sprite | null {
    return this._render;
  }
  set render(render: Sprite | null) {
    this.setSpriteFrame(null);
    this._render = render;
    const picture = this._url && this.tasks.pictureAt(this._url);
    if (picture) this.setSpriteFrame(picture);
  }

  setSpriteFrame(frame: Picture | null): void {
    const { _render } = this;
    if (!_render?.isValid || !_render.node) return;
    const target = _render.node.getComponent(SizeLimitedScaler);
    const shown = frame ?? this.defaultSpriteFrame;
    if (target) target.spriteFrame = shown;
    else _render.frame = shown;
  }
  protected override onDestroy(): void {
    this.render = null;
    this.url = '';
    super.onDestroy();
  }
}
