import { services } from '../../../core/services.ts';

const AGAIN = 3;

/** Seconds until goods change, by the server's clock. When that is due already, a few until one may ask once more. */
export const secondsToRefresh = (end: number): number => Math.max(AGAIN, end - services.timeHolder.getTimeSec());
