export interface Run {
  text: string;
  /** null for the label's own */
  color: number | null;
  /** null for none but the label's own */
  outline: number | null;
}

const MARK = /<(\/?)(color|outline)(?:\s*=\s*|\s+color\s*=\s*)?(?:#([0-9a-f]{6}))?\s*>|<br\s*\/?>/gi;

/** Cuts a text with nested <color=#rrggbb> and <outline color=#rrggbb> into runs of one look; <br/> breaks the line. */
export function richRuns(text: string): Run[] {
  const runs: Run[] = [];
  const colors: (number | null)[] = [null];
  const outlines: (number | null)[] = [null];
  let at = 0;
  const take = (piece: string) => {
    const last = runs.at(-1);
    const color = colors.at(-1)!;
    const outline = outlines.at(-1)!;
    if (last && last.color === color && last.outline === outline) last.text += piece;
    else if (piece) runs.push({ text: piece, color, outline });
  };
  for (const mark of text.matchAll(MARK)) {
    take(text.slice(at, mark.index));
    at = mark.index + mark[0].length;
    const [, closes, kind, value] = mark;
    if (!kind) take('\n');
    else {
      const stack = kind.toLowerCase() === 'color' ? colors : outlines;
      if (!closes) stack.push(value ? Number.parseInt(value, 16) : (stack.at(-1) ?? (stack === outlines ? 0 : null)));
      else if (stack.length > 1) stack.pop();
    }
  }
  take(text.slice(at));
  return runs;
}

export const withoutMarks = (text: string): string =>
  richRuns(text)
    .map((run) => run.text)
    .join('');
