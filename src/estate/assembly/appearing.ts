import { Animation } from '../../engine/motion/Animation.ts';
import { slideIn } from '../../engine/motion/clips.ts';
import { make } from '../../engine/prefab.ts';

/** Lets a row of the list rise to its place. */
export const appearing = () => make(Animation, { clips: { anim_tanchuang_shanghua_001: slideIn('bottom', 0.3, 90) } });
