export const FONT = 'Noto Sans SC';

let pen: CanvasRenderingContext2D | undefined;
const known = new Map<string, number>();

/** Adds a font file; widths measured without it no longer count. */
export async function addFont(url: string): Promise<void> {
  document.fonts.add(await new FontFace(FONT, `url(${url})`, { weight: '700' }).load());
  known.clear();
}

/** How wide texts of one size are in one line. */
export function textWidth(fontSize: number): (text: string) => number {
  return (text) => {
    let width = known.get(text);
    if (width === undefined) {
      if (known.size > 5000) known.clear();
      pen ??= document.createElement('canvas').getContext('2d')!;
      pen.font = `700 100px "${FONT}"`;
      width = pen.measureText(text).width / 100;
      known.set(text, width);
    }
    return width * fontSize;
  };
}
