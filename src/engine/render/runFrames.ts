import { frame } from '../frame.ts';
import type { Loop } from '../Loop.ts';

/** Has the browser run the loop at the game's own rate. */
export function runFrames(loop: Pick<Loop, 'step'>): void {
  const length = 1000 / frame.rate;
  /** when the last frame began, which is earlier than any clock says in it; none at the start and after a pause */
  let last: number | null = null;
  let due = 0;
  const next = (now: number) => {
    requestAnimationFrame(next); // first, so that a failing frame doesn't end the game
    if (last === null) last = due = now;
    if (now < due - 2) return;
    due = Math.max(due + length, now - length);
    const passed = now - last;
    last = now;
    loop.step(passed / 1000);
  };
  requestAnimationFrame(next);
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden) last = null; // whoever counts on time adds what passed while hidden by itself
  });
}
