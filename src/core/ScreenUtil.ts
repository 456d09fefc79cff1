import { screen } from '../engine/screen.ts';
import { instances } from './Singleton.ts';

export const ScreenUtil = {
  /** What the screen showed of the design when this was first asked; it stays the same from then on. */
  getRealViewportSize(): { width: number; height: number } {
    if (!instances.has(ScreenUtil))
      instances.set(ScreenUtil, { width: Math.floor(screen.width), height: Math.floor(screen.height) });
    return instances.get(ScreenUtil) as { width: number; height: number };
  },
};
