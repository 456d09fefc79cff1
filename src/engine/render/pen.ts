import { ImageSource, Texture, type WebGLRenderer } from 'pixi.js';
import { font } from './textWidth.ts';

export interface Ink {
  fontSize: number;
  color: number;
  /** null for none */
  outline: number | null;
  /** 0 for one that suits the text */
  outlineWidth: number;
}

/** how far below the middle of a line its letters stand, in shares of their size */
export const BASE = 0.37;
export const css = (color: number) => `#${color.toString(16).padStart(6, '0')}`;

/** Serves all texts one after the other: a new canvas takes longer than all that is written on it. */
let canvas: HTMLCanvasElement | undefined;

/** The canvas for letters, with room for their outlines around, and the texture that it becomes. */
export function openPen({ fontSize, outlineWidth }: Ink, width: number, height: number, resolution: number) {
  const line = outlineWidth || Math.max(2.5, fontSize / 9);
  const pad = Math.ceil(line + fontSize * 0.15);
  canvas ??= document.createElement('canvas');
  canvas.width = Math.ceil((width + pad * 2) * resolution);
  canvas.height = Math.ceil((height + pad * 2) * resolution);
  const pen = canvas.getContext('2d')!;
  pen.scale(resolution, resolution);
  pen.font = font(fontSize);
  pen.textRendering = 'geometricPrecision'; // or gaps between words vanish on screens of low resolution
  pen.lineJoin = 'round';
  pen.lineWidth = line * 2; // half of it lies under the letters
  const texture = (renderer: WebGLRenderer) => {
    // as an image: a canvas would be resized, and thereby emptied, where its size divided by the resolution isn't exact
    const source = new ImageSource({ resource: canvas, resolution, alphaMode: 'premultiply-alpha-on-upload' });
    renderer.texture.initSource(source);
    return new Texture({ source });
  };
  return { pen, pad, texture };
}
