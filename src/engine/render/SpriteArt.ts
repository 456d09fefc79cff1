import { Mesh, MeshGeometry, NineSliceSprite, Sprite as PixiSprite, Texture, TilingSprite } from 'pixi.js';
import type { Node } from '../Node.ts';
import type { Picture, Sprite } from '../Sprite.ts';
import type { Art } from './Art.ts';
import { fillPoints, POINTS, TRIANGLES } from './fillPoints.ts';
import type { KeptTexture } from './TextureKeeper.ts';
import type { Textures } from './Textures.ts';

type Drawn = PixiSprite | NineSliceSprite | TilingSprite | Mesh;

export class SpriteArt implements Art {
  container: Drawn = new PixiSprite();
  // as last drawn
  private picture: Picture | null = null;
  private kept: KeptTexture | null = null;
  private kind: Sprite['kind'] = 'simple';
  private gray = false;
  private width = -1;
  private height = -1;
  private anchorX = 0;
  private anchorY = 0;
  private start = 0;
  private range = 0;

  constructor(
    private readonly node: Node,
    private readonly sprite: Sprite,
    private readonly textures: Textures,
  ) {}

  update(): void {
    const { node, sprite } = this;
    const visible = sprite.enabled && sprite.frame !== null && !this.textures.isFree(sprite.frame);
    if (this.container.visible !== visible) this.container.visible = visible;
    if (!visible) return;
    if (sprite.kind !== this.kind) {
      this.container = make[sprite.kind]();
      this.kind = sprite.kind;
      this.picture = null;
    }
    const art = this.container;
    if (art.tint !== sprite.color) art.tint = sprite.color;
    if (art.alpha !== sprite.alpha / 255) art.alpha = sprite.alpha / 255;

    const changed = sprite.frame !== this.picture || sprite.grayscale !== this.gray || !!this.kept?.isFree;
    if (changed) this.show(art, sprite.frame!);
    this.kept?.use();
    const { width, height, anchorX, anchorY } = node;
    const filled = this.kind === 'filled' && (sprite.fillStart !== this.start || sprite.fillRange !== this.range);
    if (
      changed ||
      filled ||
      width !== this.width ||
      height !== this.height ||
      anchorX !== this.anchorX ||
      anchorY !== this.anchorY
    ) {
      this.width = width;
      this.height = height;
      this.anchorX = anchorX;
      this.anchorY = anchorY;
      this.start = sprite.fillStart;
      this.range = sprite.fillRange;
      this.place(art);
    }
  }

  private show(art: Drawn, picture: Picture): void {
    const { sprite, textures } = this;
    const texture = textures.get(picture, sprite.grayscale);
    art.texture = texture && art instanceof TilingSprite ? textures.tile(texture) : (texture ?? Texture.EMPTY);
    if (art instanceof NineSliceSprite) {
      const { left = 0, top = 0, right = 0, bottom = 0 } = texture?.defaultBorders ?? {};
      Object.assign(art, { leftWidth: left, topHeight: top, rightWidth: right, bottomHeight: bottom });
    }
    this.kept = textures.keeper.of(art.texture);
    this.picture = texture && picture; // null asks again in the next frame
    this.gray = sprite.grayscale;
  }
  private place(art: Drawn): void {
    const { width, height, anchorX, anchorY, sprite } = this;
    if (art instanceof Mesh) {
      const { positions, uvs } = art.geometry;
      fillPoints(sprite.fill, sprite.fillStart, sprite.fillRange, uvs);
      for (let i = 0; i < uvs.length; i += 2) {
        positions[i] = (uvs[i]! - anchorX) * width;
        positions[i + 1] = (uvs[i + 1]! - 1 + anchorY) * height;
      }
      art.geometry.positions = positions;
      art.geometry.uvs = uvs;
      return;
    }
    art.anchor.set(anchorX, 1 - anchorY);
    art.setSize(width, height);
  }
}

const make: Record<Sprite['kind'], () => Drawn> = {
  simple: () => new PixiSprite(),
  sliced: () => new NineSliceSprite(Texture.EMPTY),
  tiled: () => new TilingSprite(),
  filled: () =>
    new Mesh({
      geometry: new MeshGeometry({
        positions: new Float32Array(POINTS * 2),
        uvs: new Float32Array(POINTS * 2),
        indices: TRIANGLES,
      }),
      texture: Texture.EMPTY,
    }),
};
