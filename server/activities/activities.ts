import type { Feature } from '../Feature.ts';

interface ActivityState {
  /** how many orders events have ever made for the player */
  ordersMade: number;
}

/** What the events share. */
export const activities: Feature<ActivityState> = { rules: {}, newState: () => ({ ordersMade: 0 }) };
