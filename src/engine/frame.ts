/**
 * The phases of a frame, in their order. "update" comes after the components' own updates and moves what runs by
 * itself, such as tweens and clips.
 */
export type Phase = 'before-update' | 'update' | 'after-update' | 'draw' | 'end-frame';

export const frame = {
  /** frames a second */
  rate: 40,
  /** frames since the start */
  count: 0,
  /** milliseconds from the start to this frame, without those in which the screen stood still */
  seen: 0,
};

type Hook = (dt: number) => void;

export const phases: Record<Phase, Set<Hook>> = {
  'before-update': new Set(),
  update: new Set(),
  'after-update': new Set(),
  draw: new Set(),
  'end-frame': new Set(),
};

/** Calls a function in one phase of every frame; returns how to stop it. */
export function everyFrame(phase: Phase, hook: Hook): () => void {
  phases[phase].add(hook);
  return () => phases[phase].delete(hook);
}
