import { CanvasSource, Texture } from 'pixi.js';
import type { TextStyle } from '../platform.ts';
import type { Run } from '../richText.ts';
import { layoutText } from '../textLayout.ts';
import { FONT, textWidth } from './textWidth.ts';

export interface Writing extends TextStyle {
  runs: readonly Run[];
  color: number;
  align: 'left' | 'center' | 'right';
  outline: number | null;
  outlineWidth: number;
}
/** A written text; `width` and `height` are those of the letters, and the picture reaches `pad` further on each side. */
export interface Sheet {
  readonly texture: Texture;
  readonly width: number;
  readonly height: number;
  readonly pad: number;
  readonly key: string;
  users: number;
}

/** how many texts are kept that nothing shows, since many come back */
const SPARE = 64;
const css = (color: number) => `#${color.toString(16).padStart(6, '0')}`;

/** Writes texts onto small canvases. Labels that look the same share one. */
export class TextSheets {
  /** pixels for a unit of the design */
  resolution = 1;
  private readonly sheets = new Map<string, Sheet>();
  private readonly spare = new Set<Sheet>();

  take(writing: Writing): Sheet {
    const key = JSON.stringify([this.resolution, writing]);
    let sheet = this.sheets.get(key);
    if (!sheet) {
      sheet = { ...this.write(writing), key, users: 0 };
      this.sheets.set(key, sheet);
    }
    sheet.users++;
    this.spare.delete(sheet);
    return sheet;
  }
  release(sheet: Sheet): void {
    if (--sheet.users > 0) return;
    this.spare.add(sheet);
    if (this.spare.size <= SPARE) return;
    const [oldest] = this.spare;
    this.spare.delete(oldest!);
    this.sheets.delete(oldest!.key);
    oldest!.texture.destroy(true);
  }

  private write(writing: Writing) {
    const { runs, fontSize, color, align, outline, outlineWidth } = writing;
    const { lines, width, height, lineHeight } = layoutText(runs, writing, textWidth(fontSize));
    const line = outlineWidth || Math.max(2.5, fontSize / 9);
    const pad = Math.ceil(line + fontSize * 0.15);
    const canvas = document.createElement('canvas');
    const { resolution } = this;
    canvas.width = Math.ceil((width + pad * 2) * resolution);
    canvas.height = Math.ceil((height + pad * 2) * resolution);
    const pen = canvas.getContext('2d')!;
    pen.scale(resolution, resolution);
    pen.font = `700 ${fontSize}px "${FONT}"`;
    pen.lineJoin = 'round';
    pen.lineWidth = line * 2; // half of it lies under the letters
    // all outlines first, so that none covers a neighbour's letters
    for (const stroke of [true, false])
      for (const [i, { pieces, width: length }] of lines.entries()) {
        const left = pad + (align === 'left' ? 0 : align === 'right' ? width - length : (width - length) / 2);
        const base = pad + lineHeight * (i + 0.5) + fontSize * 0.37;
        for (const { run, text, x } of pieces) {
          const around = run.outline ?? outline;
          if (stroke && around === null) continue;
          if (stroke) {
            pen.strokeStyle = css(around!);
            pen.strokeText(text, left + x, base);
          } else {
            pen.fillStyle = css(run.color ?? color);
            pen.fillText(text, left + x, base);
          }
        }
      }
    const source = new CanvasSource({ resource: canvas, resolution, alphaMode: 'premultiply-alpha-on-upload' });
    return { texture: new Texture({ source }), width, height, pad };
  }
}
