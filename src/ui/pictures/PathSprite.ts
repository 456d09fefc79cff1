import { assets, type PictureAsset } from '../../engine/assets/assets.ts';
import { Component } from '../../engine/Component.ts';
import { platform } from '../../engine/platform.ts';
import { type Picture, Sprite } from '../../engine/Sprite.ts';
import { SizeLimitedScaler } from '../SizeLimitedScaler.ts';

/** Gives its node's sprite the picture at a path, as code and tables write it, and holds it while it's shown. */
export class PathSprite extends Component {
  static override readonly type: string = 'tc.PathSprite';
  static override readonly ownFields: readonly string[] = ['held', 'isLoading'];
  /** shown when there is no picture at the path */
  missing: Picture | null = null;
  /** the picture is still on its way */
  isLoading = false;
  private _path = '';
  private held: PictureAsset | null = null;

  get path(): string {
    return this._path;
  }
  /** Nothing is shown until the picture is there; "" is none. */
  set path(path: string) {
    if (path === this._path) return;
    this._path = path;
    this.show(null);
    this.isLoading = !!path;
    if (path) this.load(path);
  }
  private async load(path: string): Promise<void> {
    try {
      const picture = await assets.load<PictureAsset>(path);
      // the view may have gone on to another one, or be gone
      if (path === this._path && this.isValid) this.show(picture);
    } catch (error) {
      platform.print(this.missing ? 'warn' : 'error', error);
      if (path === this._path && this.isValid) this.put(this.missing);
    }
    if (path === this._path) this.isLoading = false;
  }
  private show(picture: PictureAsset | null): void {
    this.held = assets.hold(picture, this.held);
    this.put(picture?.frame ?? null);
  }
  private put(frame: Picture | null): void {
    const { node } = this;
    const scaler = node?.getComponent(SizeLimitedScaler);
    if (scaler) scaler.spriteFrame = frame;
    else if (node) node.getOrAddComponent(Sprite).frame = frame;
  }

  /** Also for one that was never on the screen, which isn't told of its end. */
  override _dispose(): void {
    this.held = assets.hold(null, this.held);
    super._dispose();
  }
}
