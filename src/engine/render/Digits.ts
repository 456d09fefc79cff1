import { Container, Sprite as PixiSprite, Rectangle, Texture, type TextureSource, type WebGLRenderer } from 'pixi.js';
import { BASE, css, type Ink, openPen } from './pen.ts';
import type { Extent } from './TextSheets.ts';
import { textWidth } from './textWidth.ts';

const SIGNS = '0123456789:/,.+-×x% ';
const NUMBER = /^[\d:/,.+\-×x% ]{1,12}$/;
export const isNumber = (text: string) => NUMBER.test(text);

/** The signs of numbers on one texture, since most texts that change often are numbers. */
export class Digits {
  readonly height: number;
  readonly pad: number;
  readonly widthOf: (text: string) => number;
  private readonly lines = new Map<string, Texture>();
  private readonly letters = new Map<string, Texture>();
  private readonly source: TextureSource;

  constructor(ink: Ink, resolution: number, renderer: WebGLRenderer) {
    const { fontSize, color, outline } = ink;
    this.widthOf = textWidth(fontSize);
    this.height = fontSize * 1.3;
    const room = Math.ceil(Math.max(...[...SIGNS].map(this.widthOf)));
    // each sign has the pen's border around itself; the lines stand above the letters
    const { pad } = openPen(ink, 0, 0, 1);
    const [cell, row] = [room + pad * 2, Math.ceil(this.height) + pad * 2];
    const { pen, texture } = openPen(ink, cell * SIGNS.length, row * 2, resolution);
    this.pad = pad;
    pen.fillStyle = css(color);
    const base = pad + this.height / 2 + fontSize * BASE;
    for (const [i, sign] of [...SIGNS].entries()) {
      if (outline !== null) {
        pen.strokeStyle = css(outline);
        pen.strokeText(sign, i * cell + pad, base);
      }
      pen.fillText(sign, i * cell + pad, row + base);
    }
    const { source } = texture(renderer);
    this.source = source;
    for (const [i, sign] of [...SIGNS].entries()) {
      const part = (y: number) => new Texture({ source, frame: new Rectangle(i * cell, y, cell, row) });
      if (outline !== null) this.lines.set(sign, part(0));
      this.letters.set(sign, part(row));
    }
  }

  destroy(): void {
    this.source.destroy();
  }

  /** the textures of a number in drawing order: no line covers a neighbour's letter */
  of(text: string): Texture[] {
    const signs = [...text];
    const lines = this.lines.size ? signs.map((sign) => this.lines.get(sign)!) : [];
    return [...lines, ...signs.map((sign) => this.letters.get(sign)!)];
  }
}

/** Shows a number sign by sign. A change of it draws nothing anew. */
export class NumberBox extends Container {
  write(text: string, digits: Digits): Extent {
    const textures = digits.of(text);
    while (this.children.length > textures.length) this.removeChildAt(this.children.length - 1).destroy();
    let x = 0;
    for (const [i, texture] of textures.entries()) {
      if (i === textures.length - text.length) x = 0; // after the lines come the letters
      const sprite = (this.children[i] as PixiSprite | undefined) ?? this.addChild(new PixiSprite());
      sprite.texture = texture;
      sprite.x = x;
      x += digits.widthOf(text[i % text.length]!);
    }
    return { width: x, height: digits.height, pad: digits.pad };
  }
}
