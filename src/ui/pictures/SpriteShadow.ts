import { assets, type PictureAsset } from '../../engine/assets/assets.ts';
import { Component } from '../../engine/Component.ts';
import { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import { Sprite } from '../../engine/Sprite.ts';

const SHADOW = '__shadow__';

/**
 * Shows a large picture that comes only when it is needed: a view that is built names it and loads none. The picture
 * stands on a node below this one, which may move while this one stays.
 */
export class SpriteShadow extends Component {
  static override readonly type = 'tc.SpriteShadow';
  static override readonly ownFields: readonly string[] = ['held', 'shadow'];
  /** the picture's id */
  _spriteFrameUUID = '';
  private held: PictureAsset | null = null;
  private shadow: Sprite | null = null;

  get spriteFrameUUID(): string {
    return this._spriteFrameUUID;
  }
  get isLoaded(): boolean {
    return !this._spriteFrameUUID || this.held !== null;
  }
  /** what shows the picture; none before this was first needed */
  get picture(): Sprite | null {
    return this.shadow;
  }

  protected onLoad(): void {
    const { node } = this;
    let child = node.find(SHADOW);
    if (!child) {
      const { anchorX, anchorY } = node;
      child = node.add(new Node(SHADOW, { anchor: [anchorX, anchorY] }), 0);
      child.addComponent(Sprite);
      node.emit('content_sprite_change', undefined, true);
    }
    child.layer = node.layer;
    child.setSize(node.width, node.height);
    this.shadow = child.getComponent(Sprite)!;
    const own = node.getComponent(Sprite);
    if (own) Object.assign(this.shadow, { kind: own.kind, grayscale: own.grayscale });
    this.shadow.frame = this.held?.frame ?? null;
  }
  /** Also for one that was never shown, which isn't told of its end. */
  override _dispose(): void {
    this.unload();
    this._spriteFrameUUID = '';
    super._dispose();
  }

  get spriteFrame(): PictureAsset | null {
    return this.held;
  }
  private hold(frame: PictureAsset | null): void {
    this.held = assets.hold(frame, this.held);
    if (this.shadow) this.shadow.frame = frame?.frame ?? null;
  }
  /** Lets the picture go; it can be loaded again. */
  unload(): void {
    this.hold(null);
  }
  onSpriteFrameLoadDone(uuid: string, frame: PictureAsset): void {
    if (uuid === this._spriteFrameUUID && this.isValid) this.hold(frame);
  }

  /** Loads the picture now, whatever else is on its way. Ends when it's there or failed. */
  async runtimeLoadForceLoadAsync(): Promise<void> {
    const id = this._spriteFrameUUID;
    if (this.isLoaded) return;
    try {
      const frame = await assets.load<PictureAsset>(id);
      if (!this.isValid) return;
      if (id === this._spriteFrameUUID) this.hold(frame);
      else platform.print('error', 'not match!', this._spriteFrameUUID, id, frame);
    } catch (error) {
      platform.print('error', error);
    }
  }
}
