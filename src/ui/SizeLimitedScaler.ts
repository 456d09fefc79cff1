import { Component } from '../engine/Component.ts';
import { type Picture, pictureSize, Sprite } from '../engine/Sprite.ts';

/** Fits pictures of any size into a box; a limit of 0 leaves that side free. */
export class SizeLimitedScaler extends Component {
  static override readonly type = 'tc.SizeLimitedScaler';
  private _limitedWidth = 100;
  private _limitedHeight = 100;
  private found: Sprite | null = null;

  protected onLoad(): void {
    this.fit();
  }
  private get sprite(): Sprite | null {
    this.found ??= this.node?.findComponent(Sprite) ?? null;
    return this.found;
  }

  get limitedWidth(): number {
    return this._limitedWidth;
  }
  set limitedWidth(width: number) {
    this._limitedWidth = width;
    this.fit();
  }
  get limitedHeight(): number {
    return this._limitedHeight;
  }
  set limitedHeight(height: number) {
    this._limitedHeight = height;
    this.fit();
  }
  get spriteFrame(): Picture | null {
    return this.sprite?.frame ?? null;
  }
  set spriteFrame(frame: Picture | null) {
    if (!this.sprite) return;
    this.sprite.frame = frame;
    this.fit();
  }
  get grayscale(): boolean {
    return this.sprite?.grayscale ?? false;
  }
  set grayscale(gray: boolean) {
    if (this.sprite) this.sprite.grayscale = gray;
  }

  private fit(): void {
    const { sprite, _limitedWidth: maxWidth, _limitedHeight: maxHeight } = this;
    if (!sprite?.frame || (maxWidth <= 0 && maxHeight <= 0)) return;
    const { width, height } = pictureSize(sprite.frame);
    const scale = Math.min(
      maxWidth > 0 ? maxWidth / width : Number.POSITIVE_INFINITY,
      maxHeight > 0 ? maxHeight / height : Number.POSITIVE_INFINITY,
    );
    sprite.sizeMode = 'custom';
    this.node.setSize(width * scale, height * scale);
  }
}
