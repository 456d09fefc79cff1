import type { FrameName } from '../../engine/frames.gen.ts';
import { node } from '../../engine/prefab.ts';
import { screen } from '../../engine/screen.ts';
import { picture } from '../../ui/widgets/panel.ts';

const [WIDTH, HEIGHT] = [1125, 1800];

/** A picture behind all else, which covers tablets as well as the longest phones. */
export function scenery(frame: FrameName) {
  const scale = Math.max(1, screen.height / HEIGHT);
  return node('background', { size: [WIDTH * scale, HEIGHT * scale] }, [picture(frame)]);
}
