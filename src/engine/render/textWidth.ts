import { fetchFile } from './files.ts';

/** Rounder Latin letters and digits, all other signs after them. */
const LATIN = 'Baloo 2';
const CHINESE = 'Noto Sans SC';
export const font = (size: number) => `700 ${size}px "${LATIN}", "${CHINESE}"`;

let pen: CanvasRenderingContext2D | undefined;
const known = new Map<string, number>();

/** Adds a font file; widths measured without it no longer count. */
async function addFont(family: string, url: string, look: object = {}): Promise<void> {
  const content = await (await fetchFile(url)).arrayBuffer();
  document.fonts.add(await new FontFace(family, content, { weight: '700', ...look }).load());
  known.clear();
}
/** Its letters are small beside the Chinese signs. */
export const addLatin = (url: string) => addFont(LATIN, url, { sizeAdjust: '114%' });
export const addChinese = (url: string) => addFont(CHINESE, url);

/** How wide texts of one size are in one line. */
export function textWidth(fontSize: number): (text: string) => number {
  return (text) => {
    let width = known.get(text);
    if (width === undefined) {
      if (known.size > 5000) known.clear();
      pen ??= document.createElement('canvas').getContext('2d')!;
      pen.font = font(100);
      width = pen.measureText(text).width / 100;
      known.set(text, width);
    }
    return width * fontSize;
  };
}
