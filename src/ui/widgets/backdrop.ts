import type { FrameName } from '../../engine/frames.gen.ts';
import { node, type Part } from '../../engine/prefab.ts';
import { screen } from '../../engine/screen.ts';
import { picture } from './panel.ts';

/** Pictures of this size cover tablets as well as nearly all phones. */
const [WIDTH, HEIGHT] = [1125, 1800];
/** How much larger a scene is on the longest phones. */
export const sceneScale = () => Math.max(1, screen.height / HEIGHT);

/** A scene's picture behind all else, and what belongs to it. */
export const backdrop = (frame: FrameName, parts: readonly Part[] = []) =>
  node('background', { size: [WIDTH, HEIGHT], scale: sceneScale() }, [picture(frame), ...parts]);
