import '../../engine/frames/activities.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { clip, endless } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';

/** One that floats to and fro. */
const cloud = (
  frame: 'treasure/cloud_1' | 'treasure/cloud_2',
  x: number,
  y: number,
  scale: number,
  seconds: number,
) => {
  const drifts = endless(
    clip('drifts', seconds, {
      x: [
        [0, 0],
        [0.5, 60, 'sineInOut'],
        [1, 0, 'sineInOut'],
      ],
    }),
  );
  return node('cloud', { x, y, scale }, [picture(frame), make(Animation, { clips: { drifts }, playOnLoad: true })]);
};

/** The clouds that one passes on 1250 units of the way up. */
export default prefab(() =>
  node('clouds', {}, [
    cloud('treasure/cloud_1', -310, 1130, 1, 34),
    cloud('treasure/cloud_2', 270, 880, 1.2, 46),
    cloud('treasure/cloud_2', -240, 610, 0.6, 28),
    cloud('treasure/cloud_1', 340, 330, 0.75, 38),
  ]),
);
