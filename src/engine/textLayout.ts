import type { TextStyle } from './platform.ts';
import type { Run } from './richText.ts';

export interface Piece {
  readonly run: Run;
  text: string;
  /** from the line's left end */
  readonly x: number;
  width: number;
}
export interface Line {
  readonly pieces: Piece[];
  width: number;
}
interface TextLayout {
  readonly lines: Line[];
  readonly width: number;
  readonly height: number;
  /** the distance between two lines */
  readonly lineHeight: number;
}

/**
 * line breaks, spaces, and words and Chinese characters that may each begin a line, with the brackets that may not end
 * one and the punctuation that may not begin one
 */
const PARTS =
  /\n|[^\S\n]+|[「『（【《〈“‘(]*(?:[^\s\u2e80-\uffef]+|[\u2e80-\uffef])[、。，．：；！？」』）】》〉…～”’%,.:;!?)]*/gu;

/** the same for lines that break only behind a Chinese clause */
const CLAUSES = /\n|[^\n、，。：；！？…]*[、，。：；！？…」』”～]+|[^\n]+/gu;

const textOf = (runs: readonly Run[]) => runs.map(({ text }) => text).join('');

/** The parts of a text, each with the run of its pieces: a coloured word and the comma behind it belong together. */
function* partsOf(runs: readonly Run[], parts: RegExp): Generator<[Run, string][]> {
  const ahead = runs.map((run) => ({ run, text: run.text }));
  for (const [part] of textOf(runs).matchAll(parts)) {
    const pieces: [Run, string][] = [];
    for (let left = part.length; left > 0; ) {
      const { run, text } = ahead[0]!;
      const piece = text.slice(0, left);
      if (piece) pieces.push([run, piece]);
      left -= piece.length;
      if (piece === text) ahead.shift();
      else ahead[0]!.text = text.slice(piece.length);
    }
    yield pieces;
  }
}

/**
 * Places the letters of a text. Lines break between words and between Chinese characters, and within a word that is
 * longer than a line.
 * @param widthOf how wide a text in one line is
 */
export function layoutText(
  runs: readonly Run[],
  style: TextStyle,
  widthOf: (text: string) => number,
  parts = PARTS,
): TextLayout {
  const { wrap } = style;
  const lineHeight = style.lineHeight || style.fontSize * 1.3;
  let line: Line = { pieces: [], width: 0 };
  const lines = [line];

  const put = (run: Run, text: string, width: number) => {
    const last = line.pieces.at(-1);
    if (last?.run === run) {
      last.text += text;
      last.width += width;
    } else line.pieces.push({ run, text, x: line.width, width });
    line.width += width;
  };
  const breakLine = () => {
    trimEnd(line, widthOf);
    line = { pieces: [], width: 0 };
    lines.push(line);
  };

  const putLines = (run: Run) => {
    for (const [i, text] of run.text.split('\n').entries()) {
      if (i > 0) breakLine();
      if (text) put(run, text, widthOf(text));
    }
  };
  const putBlank = (run: Run, blank: string) => {
    if (line.width > 0 || lines.length === 1) put(run, blank, widthOf(blank));
  };
  const putWord = (pieces: readonly [Run, string][]) => {
    const widths = pieces.map(([, text]) => widthOf(text));
    const width = widths.reduce((sum, of) => sum + of, 0);
    if (line.width + width > wrap + 0.01 && line.width > 0) breakLine();
    for (const [i, [run, text]] of pieces.entries())
      if (width <= wrap) put(run, text, widths[i]!);
      else for (const letter of text) putLetter(run, letter);
  };
  const putLetter = (run: Run, letter: string) => {
    const width = widthOf(letter);
    if (line.width + width > wrap && line.width > 0) breakLine();
    put(run, letter, width);
  };

  if (!wrap) for (const run of runs) putLines(run);
  else
    for (const pieces of partsOf(runs, parts)) {
      const text = pieces[0]![1];
      if (text === '\n') breakLine();
      else if (text.trim()) putWord(pieces);
      else for (const [run, blank] of pieces) putBlank(run, blank);
    }
  trimEnd(line, widthOf);
  const width = Math.max(...lines.map((l) => l.width));
  return { lines, width, height: lines.length * lineHeight, lineHeight };
}

/**
 * The same in lines that end with a clause, where the text is Chinese, or else are of about one length, so that centred
 * ones don't end in a single word.
 */
export function balanceText(...[runs, style, widthOf]: Parameters<typeof layoutText>): TextLayout {
  let best = layoutText(runs, style, widthOf);
  const { length } = best.lines;
  if (!style.wrap || length < 2) return best;
  const text = textOf(runs);
  if (text.match(CLAUSES)!.every((clause) => widthOf(clause) <= style.wrap)) {
    const clauses = layoutText(runs, style, widthOf, CLAUSES);
    if (clauses.lines.length === length) return clauses;
  }
  const words = text.match(PARTS)!;
  let tooNarrow = Math.max(...words.map(widthOf));
  for (let tries = 0; tries < 6 && tooNarrow < best.width; tries++) {
    const wrap = (tooNarrow + best.width) / 2;
    const narrower = layoutText(runs, { ...style, wrap }, widthOf);
    if (narrower.lines.length === length) best = narrower;
    else tooNarrow = wrap;
  }
  return best;
}

/** spaces at the end of a line don't count, or centred lines stand askew */
function trimEnd(line: Line, widthOf: (text: string) => number): void {
  const last = line.pieces.at(-1);
  const text = last?.text.trimEnd();
  if (!last || text === last.text) return;
  const cut = widthOf(last.text.slice(text!.length));
  last.text = text!;
  last.width -= cut;
  line.width -= cut;
}
