import { assets, type PictureAsset } from '../engine/assets/assets.ts';
import { Component } from '../engine/Component.ts';
import { guarded } from '../engine/guard.ts';
import type { Point } from '../engine/math.ts';
import { Sprite } from '../engine/Sprite.ts';
import { i18n } from './i18n/i18n.ts';
import { SizeLimitedScaler } from './SizeLimitedScaler.ts';

type Loaded = (id: string, picture: PictureAsset | null) => void;

/** The picture of one language, with what else is different in it. */
export class LocalizedSpriteItem {
  language = 'zh';
  /** with isCustomNode */
  position: Point = { x: 0, y: 0 };
  scale: Point = { x: 1, y: 1 };
  /** with isCustomUITransform */
  size = { width: 0, height: 0 };
  anchor: Point = { x: 0.5, y: 0.5 };
  /** with isCustomSprite */
  sizeMode: Sprite['sizeMode'] = 'custom';
  spriteType: Sprite['kind'] = 'simple';
  /** the picture's path, '' for none; it is loaded when it's first needed */
  spriteFrameUUID = '';
  private picture: PictureAsset | null = null;
  private loadingId = '';
  private waiting: Loaded[] = [];

  constructor(fields: Partial<LocalizedSpriteItem> = {}) {
    Object.assign(this, fields);
  }

  get spriteFrame(): PictureAsset | null {
    return this.picture;
  }
  set spriteFrame(picture: PictureAsset | null) {
    this.picture = picture;
    this.spriteFrameUUID = picture ? `textures/${picture.frame}/spriteFrame` : '';
  }

  /** Hands the picture on, none when it can't be loaded. Those who ask meanwhile share the load. */
  load(callback: Loaded): void {
    const id = this.spriteFrameUUID;
    if (!id || this.picture) {
      callback(id, this.picture);
      return;
    }
    if (this.loadingId === id) {
      this.waiting.unshift(callback);
      return;
    }
    this.loadingId = id;
    this.waiting = [callback];
    assets.load<PictureAsset>(id).then(
      (picture) => this.take(id, picture),
      () => this.take(id, null),
    );
  }
  private take(id: string, picture: PictureAsset | null): void {
    if (id !== this.loadingId) return; // it was changed meanwhile
    this.loadingId = '';
    this.picture = picture;
    for (const callback of this.waiting.splice(0))
      guarded(
        () => callback(id, picture),
        () => `picture ${id}`,
      );
  }
}

/** Shows the picture of the current language in its node's sprite, or through the node's size-limited scaler. */
export class LocalizedSprite extends Component {
  static override readonly type = 'LocalizedSprite';
  /** whether the item's scale and position are taken over */
  isCustomNode = false;
  /** whether its anchor and size are */
  isCustomUITransform = false;
  /** whether its size mode and type are */
  isCustomSprite = false;
  /** the first item of a language counts */
  spriteList: readonly LocalizedSpriteItem[] = [];

  protected onLoad(): void {
    if (!i18n.ready) i18n.init('zh');
    this.updateRender();
  }
  getCurSpriteItem(): LocalizedSpriteItem | undefined {
    return this.spriteList.find(({ language }) => language === i18n.language);
  }

  /** Without an item for the language the node keeps its picture. */
  updateRender(): void {
    const item = this.getCurSpriteItem();
    const scaler = this.node.getComponent(SizeLimitedScaler);
    const sprite = this.node.getComponent(Sprite);
    if (!item || !(scaler ?? sprite)) return;
    const show = (picture: PictureAsset | null) => {
      if (scaler) scaler.spriteFrame = picture?.frame ?? null;
      else {
        sprite!.frame = picture?.frame ?? null;
        this.fit(item, sprite!);
      }
    };
    const held = item.spriteFrameUUID && assets.loadedAt<PictureAsset>(item.spriteFrameUUID);
    if (held) {
      show(held);
      return;
    }
    if (sprite) sprite.enabled = false;
    item.load((id, picture) => {
      if (!(scaler ?? sprite)!.isValid) return;
      if (sprite) sprite.enabled = true;
      if (this.getCurSpriteItem()?.spriteFrameUUID === id) show(picture);
    });
  }

  private fit({ sizeMode, spriteType, anchor, size, scale, position }: LocalizedSpriteItem, sprite: Sprite): void {
    const { node } = this;
    if (this.isCustomSprite) {
      sprite.sizeMode = sizeMode;
      sprite.kind = spriteType;
    }
    if (this.isCustomUITransform) {
      node.anchorX = anchor.x;
      node.anchorY = anchor.y;
      node.setSize(size.width, size.height);
    }
    if (this.isCustomNode) {
      node.scaleX = scale.x;
      node.scaleY = scale.y;
      node.x = position.x;
      node.y = position.y;
    }
  }
}

/** A language's picture in lists that other components keep. */
export interface NamedLocalizedSpriteItem {
  language: string;
  spriteFrameUUID: string;
}
