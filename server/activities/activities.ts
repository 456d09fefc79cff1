import type { ServerFeature } from '../ServerFeature.ts';

interface ActivityState {
  /** how many orders events have ever made for the player */
  ordersMade: number;
}

/** What the events share. */
export const activities: ServerFeature<ActivityState> = { rules: {}, newState: () => ({ ordersMade: 0 }) };
