import { Container, Sprite as PixiSprite, Rectangle, Texture, type TextureSource, type WebGLRenderer } from 'pixi.js';
import { BASE, css, type Ink, openPen } from './pen.ts';
import type { Extent } from './TextSheets.ts';
import { textWidth } from './textWidth.ts';

const CHARACTERS = '0123456789:/,.+-×x% ';
const NUMBER = /^[\d:/,.+\-×x% ]{1,12}$/;
export const isNumber = (text: string) => NUMBER.test(text);

/** The characters of numbers on one texture, since most texts that change often are numbers. */
export class Digits {
  readonly height: number;
  readonly pad: number;
  readonly widthOf: (text: string) => number;
  private readonly lines = new Map<string, Texture>();
  private readonly letters = new Map<string, Texture>();
  readonly source: TextureSource;

  constructor(ink: Ink, resolution: number, renderer: WebGLRenderer) {
    const { fontSize, color, outline } = ink;
    this.widthOf = textWidth(fontSize);
    this.height = fontSize * 1.3;
    const room = Math.ceil(Math.max(...[...CHARACTERS].map(this.widthOf)));
    // each character has the pen's border around it; the outlines are above the letters
    const { pad } = openPen(ink, 0, 0, 1);
    const [cell, row] = [room + pad * 2, Math.ceil(this.height) + pad * 2];
    const { pen, texture } = openPen(ink, cell * CHARACTERS.length, row * 2, resolution);
    this.pad = pad;
    pen.fillStyle = css(color);
    const base = pad + this.height / 2 + fontSize * BASE;
    for (const [i, char] of [...CHARACTERS].entries()) {
      if (outline !== null) {
        pen.strokeStyle = css(outline);
        pen.strokeText(char, i * cell + pad, base);
      }
      pen.fillText(char, i * cell + pad, row + base);
    }
    const { source } = texture(renderer);
    this.source = source;
    for (const [i, char] of [...CHARACTERS].entries()) {
      const part = (y: number) => new Texture({ source, frame: new Rectangle(i * cell, y, cell, row) });
      if (outline !== null) this.lines.set(char, part(0));
      this.letters.set(char, part(row));
    }
  }

  /** the textures of a number in drawing order: no line covers a neighbour's letter */
  of(text: string): Texture[] {
    const chars = [...text];
    const lines = this.lines.size ? chars.map((char) => this.lines.get(char)!) : [];
    return [...lines, ...chars.map((char) => this.letters.get(char)!)];
  }
}

/** Shows a number character by character, so that a change of it draws nothing anew. */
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
