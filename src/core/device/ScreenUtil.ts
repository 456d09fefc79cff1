import { screen } from '../../engine/screen.ts';
import { instances } from '../Singleton.ts';

/** a side that is 810 may come out a hair below it */
const whole = (side: number) => Math.floor(side + 1e-6);

export const ScreenUtil = {
  /** What the screen showed of the design when this was first asked; it stays the same from then on. */
  getRealViewportSize(): { width: number; height: number } {
    if (!instances.has(ScreenUtil))
      instances.set(ScreenUtil, { width: whole(screen.width), height: whole(screen.height) });
    return instances.get(ScreenUtil) as { width: number; height: number };
  },
};
