import type { TextureSource } from 'pixi.js';
import { frame } from '../frame.ts';

/**
 * Frames for which a texture stays after its last use, however much there is: a view that opens waits 2 seconds for all of
 * its pictures. And those after which it isn't soon back.
 */
const LINGER = 90;
const LONG = 2400;
/** what the smaller copies of a picture take, each half as wide as the one before */
const COPIES = 4 / 3;

/** A texture that only the graphics card holds. Whoever shows it makes it again once it is free. */
export class KeptTexture {
  readonly bytes: number;
  /** the frame of the loop in which it was last shown or asked for */
  lastUse = frame.count;

  constructor(
    readonly source: TextureSource,
    readonly forget: () => void,
  ) {
    const { pixelWidth, pixelHeight, autoGenerateMipmaps } = source;
    this.bytes = pixelWidth * pixelHeight * 4 * (autoGenerateMipmaps ? COPIES : 1);
  }
  get isFree(): boolean {
    return this.source.destroyed;
  }
  /** in this frame */
  get isShown(): boolean {
    return this.lastUse === frame.count;
  }
  use(): void {
    this.lastUse = frame.count;
  }
}

/** Frees the textures that were shown longest ago while there are too many of them. */
export class TextureKeeper {
  bytes = 0;
  /** grows with all that is freed */
  freed = 0;
  private readonly all = new Map<TextureSource, KeptTexture>();

  /**
   * @param most bytes that may stay for a while, as under a popup
   * @param rest bytes that may stay in the long run
   */
  constructor(
    private readonly most: number,
    private readonly rest: number,
  ) {}

  /** @param forget runs when it is freed */
  keep(source: TextureSource, forget = () => {}): KeptTexture {
    source.autoGarbageCollect = false; // pixi would hand it over anew, from what may be gone
    const kept = new KeptTexture(source, forget);
    this.all.set(source, kept);
    this.bytes += kept.bytes;
    return kept;
  }
  /** Null for a texture that somebody else frees. */
  of({ source }: { source: TextureSource }): KeptTexture | null {
    return this.all.get(source) ?? null;
  }

  freeUnused(): void {
    this.freeDownTo(this.most, LINGER);
    this.freeDownTo(this.rest, LONG);
  }
  private freeDownTo(bytes: number, frames: number): void {
    if (this.bytes <= bytes) return;
    const unused = [...this.all.values()].filter(({ lastUse }) => frame.count - lastUse > frames);
    for (const kept of unused.sort((a, b) => a.lastUse - b.lastUse)) {
      this.free(kept);
      if (this.bytes <= bytes) return;
    }
  }
  freeAll(): void {
    for (const kept of this.all.values()) this.free(kept);
  }
  private free(kept: KeptTexture): void {
    this.all.delete(kept.source);
    this.bytes -= kept.bytes;
    this.freed++;
    kept.source.destroy();
    kept.forget();
  }
}
