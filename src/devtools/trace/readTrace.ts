/** what a step did to one of its cells; nothing reads it further */
enum TraceStepType {
  INVALID = 0,
  MOVE = 1,
}
interface TraceStepEnd {
  type: TraceStepType;
  /** the cell */
  grid: number;
  /** the kind that stood there, -1 for none */
  id: number;
}
export interface TraceStep {
  from: TraceStepEnd;
  to: TraceStepEnd;
}

const STEP = 'Sync Step === ';
const END = ' ","req"';

/** The steps in lines of the game server's log. @param mark with which each record begins */
export function readTrace(text: string, mark: string): TraceStep[] {
  return text
    .split(mark)
    .slice(1)
    .flatMap((record) => {
      const plain = record.replaceAll('\\u003c', '<').replaceAll('\\u003e', '>').replaceAll('\\"', '');
      const step = plain.split(STEP)[1]?.split(END)[0];
      if (step === undefined) return [];
      const end = (name: 'From' | 'To'): TraceStepEnd => ({
        type: numberAfter(step, `${name}Type:`),
        grid: numberAfter(step, `${name}Grid:`),
        id: itemAfter(step, `${name}GridResult:`),
      });
      return [{ from: end('From'), to: end('To') }];
    });
}

/** the text after a key, up to the next blank */
const after = (text: string, key: string) => text.split(key)[1]?.split(' ')[0] ?? '';
const numberAfter = (text: string, key: string) => Number.parseInt(after(text, key), 10) || 0;

function itemAfter(text: string, key: string): number {
  const item = after(text, key).split('<Item:<')[1]?.split('>')[0];
  return item ? numberAfter(item, 'Id:') : -1;
}

/** What stood in each cell before the steps, as far as they tell: 0 where they don't. */
export function boardBefore(steps: readonly TraceStep[], cells: number): number[] {
  const board = Array.from({ length: cells }, () => 0);
  const filled = new Set<number>();
  for (const { from, to } of steps) {
    if (from.grid in board && !filled.has(from.grid)) board[from.grid] = from.id;
    filled.add(to.grid);
  }
  return board;
}
