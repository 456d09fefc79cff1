import type { Key } from '../../engine/motion/Clip.ts';
import { clip, endless, on, together } from '../../engine/motion/clips.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { screen } from '../../engine/screen.ts';
import { picture } from '../../ui/widgets/panel.ts';

const HAZE = 0xf2f9ff;
/** between two clouds of a bank */
const STEP = 210;

/** Half of the sky, with a bank of clouds along the edge where both halves meet. */
function half(side: -1 | 1): Node {
  const width = screen.width / 2;
  const rows = Math.ceil(screen.height / STEP) + 2;
  const columns = Math.ceil(width / STEP) + 1;
  // those at the edge stand in front
  const bank = Array.from({ length: rows * columns }, (_, i) => {
    const column = columns - 1 - Math.floor(i / rows);
    const y = ((i % rows) - (rows - 1) / 2) * STEP + (column % 2 ? STEP / 2 : 0);
    const x = side * column * STEP * 0.9 + (i % 3) * 24;
    return node('cloud', { x, y, scale: 1.6 + (i % 4) * 0.2 }, [picture(i % 2 ? 'scene/cloud_1' : 'scene/cloud_2')]);
  });
  const haze = (from: number, to: number, alpha: number) =>
    node('haze', { x: (side * (from + to)) / 2, size: [to - from, screen.height + 100] }, [
      make(Sprite, { frame: 'ui/white', kind: 'sliced', color: HAZE, alpha }),
    ]);
  // it thins out towards the other half, since the clouds don't hide all of its edge
  const edge = Array.from({ length: 16 }, (_, i) => haze(-20 - i * 12, 0, 45));
  return node(side < 0 ? 'left' : 'right', {}, [haze(-8, width + 132, 255), ...edge, ...bank]);
}

const moved = (name: string, seconds: number, keys: (side: number) => readonly Key[]) =>
  together(
    { ...on('left', clip(name, seconds, { x: keys(-1) })), name },
    on('right', clip(name, seconds, { x: keys(1) })),
  );

/** Clouds that close over the screen, drift, and open again. */
export function cloudFigure(): SkeletonData {
  const away = screen.width / 2 + 520;
  return {
    parts: () => [half(-1), half(1)],
    animations: {
      '2yunceng_in1': moved('2yunceng_in1', 0.9, (side) => [
        [0, side * away],
        [1, 0, 'cubicOut'],
      ]),
      '2yunceng_on2': endless(
        moved('2yunceng_on2', 0.7, (side) => [
          [0, 0],
          [0.5, side * 12, 'sineInOut'],
          [1, 0, 'sineInOut'],
        ]),
      ),
      '2yunceng_out3': moved('2yunceng_out3', 1, (side) => [
        [0, 0],
        [1, side * away, 'cubicIn'],
      ]),
    },
  };
}
