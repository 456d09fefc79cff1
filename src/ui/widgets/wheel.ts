import { Animation } from '../../engine/motion/Animation.ts';
import { spin } from '../../engine/motion/clips.ts';
import type { NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { picture } from './panel.ts';

/** Turns while something loads. */
export const wheel = (props: NodeProps = {}) =>
  node('loading', { size: [90, 90], ...props }, [
    picture('icon/sync'),
    make(Animation, { clips: { spin: spin(1.4) }, playOnLoad: true }),
  ]);
