import type { FrameName } from '../frames.gen.ts';
import type { Node } from '../Node.ts';
import { platform } from '../platform.ts';
import { placeOf, Sprite } from '../Sprite.ts';
import { within } from '../within.ts';

/** seconds for which a slow line holds up a view; what comes later appears in it */
const PATIENCE = 2;

/** Ends when the pictures that a view shows are there, so that it opens whole. */
export async function showable(...views: readonly Node[]): Promise<void> {
  const files = new Map<string, FrameName>();
  const gather = (node: Node) => {
    for (const { enabled, frame } of node.getComponents(Sprite))
      if (enabled && typeof frame === 'string') files.set(placeOf(frame)[2], frame);
    for (const child of node.children) if (child.active && !child.unseen) gather(child);
  };
  for (const view of views) gather(view);
  const loads = [...files.values()].map((frame) => platform.loadPicture(frame).catch(() => {}));
  await within(PATIENCE, Promise.all(loads));
}
