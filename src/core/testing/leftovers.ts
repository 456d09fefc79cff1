import { expect } from 'vitest';
import { assets } from '../../engine/assets/assets.ts';
import { Camera } from '../../engine/Camera.ts';
import { delayed, running } from '../../engine/Component.ts';
import { phases } from '../../engine/frame.ts';
import type { World } from '../../engine/headless/World.ts';
import type { Node } from '../../engine/Node.ts';
import { screen } from '../../engine/screen.ts';
import { AudioRes } from '../audio/AudioRes.ts';
import { services } from '../services.ts';

const all = (node: Node): Node[] => [node, ...node.children.flatMap(all)];

/** Counts all that a view can leave behind when it closes. */
export function holdings({ loop, timers }: World) {
  const nodes = all(loop.scene);
  // music has a timer while a piece plays, and a delayed call between two pieces
  const resting = [...delayed].filter(({ component }) => component instanceof AudioRes).length;
  return {
    nodes: nodes.length,
    nodeListeners: nodes.reduce((sum, { listenerCount }) => sum + listenerCount, 0),
    busListeners: services.eventMgr.listenerCount,
    screenListeners: screen.listenerCount,
    tickUsers: services.timeManager.userCount,
    frameHooks: Object.values(phases).reduce((sum, { size }) => sum + size, 0),
    components: running.size,
    delayedCalls: delayed.size - resting,
    cameras: Camera.all.length,
    timers: timers.count + resting,
    assets: assets.held,
  };
}

/**
 * Of what a long play holds more at its end than ever in its first half, by which every popup has been seen. A few always
 * come and go, and where much does, a part of all.
 */
export function grown(held: readonly { [kind: string]: number }[], part = 0): [kind: string, count: number][] {
  const first = held.slice(0, held.length / 2 + 1);
  const most = (kind: string) => Math.max(...first.map((one) => one[kind]!));
  return Object.entries(held.at(-1) ?? {}).filter(([kind, count]) => count > most(kind) * (1 + part) + 10);
}

/** Opens and closes a view again and again: after the last time there must be no more than after the first. */
export async function expectNoLeftovers(world: World, openAndClose: () => Promise<unknown>, times = 50): Promise<void> {
  await openAndClose();
  const first = holdings(world);
  for (let i = 1; i < times; i++) await openAndClose();
  const last = holdings(world);
  if (last.timers < first.timers) last.timers = first.timers; // one of the game's own has ended meanwhile
  expect(last).toEqual(first);
}
