import type { Point } from '../../engine/math.ts';

export type Person = 'girl' | 'boy' | 'dog';
type Face = 'idle' | 'happy' | 'think' | 'surprised' | 'sad' | 'talk';
/** Who speaks, and with which face. */
export type Line = `${Person | 'granny'} ${Face}`;

/** What happens when a task is done: people come, somebody wakes the place by magic, and they talk. */
export interface Scene {
  /** the place that wakes */
  readonly unit: string;
  /** the list of texts `story.talk_…` that they say; the task's own id where it isn't given */
  readonly talk?: number;
  /** who does the magic */
  readonly by?: Person;
  /** without magic the place wakes by itself, before this line */
  readonly wake?: number;
  /** who jumps for joy in the end */
  readonly end?: Person;
  readonly lines: readonly Line[];
}

/** How a place is seen in a scene. Points count from its foot; y grows downwards. */
export interface Spot {
  /** the first speaker, the second, and whoever only does the magic */
  readonly stands: readonly Point[];
  /** nobody can walk there: they are there at once */
  readonly isOnWater?: boolean;
  /** what the camera turns to, where it isn't the place as a whole */
  readonly look?: Point;
}
