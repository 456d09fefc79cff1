/*
 * Builds a star node with its picture and one clip, which dips to -40 before it climbs to 900,
 * swells to 2.4 on the way, and stays opaque until key 0.85.
 */
import '../../engine/frames/collections.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { clip } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';

/** A star leaves its card for the counter above. */
const flies = clip('flies', 0.9, {
  y: [
    [0, 0],
    [0.25, -40, 'quadOut'],
    [1, 900, 'quadIn'],
  ],
  scale: [
    [0, 1],
    [0.3, 2.4, 'backOut'],
    [1, 1.4],
  ],
  opacity: [
    [0.85, 1],
    [1, 0, 'linear'],
  ],
});

export default prefab(() =>
  node('star_fly', { size: [34, 34] }, [picture('card/star'), make(Animation, { clips: { flies } })]),
);
