import type { ComponentKey } from '../../engine/Component.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Clip, ClipEvent, Key, Track } from '../../engine/motion/Clip.ts';
import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { pictureSize, Sprite } from '../../engine/Sprite.ts';

/** A value at a second. */
type Moment = readonly [second: number, value: number, easing?: Key[2]];
/** What a property is at some seconds. */
export const keys = (...moments: readonly Moment[]): readonly Moment[] => moments;
export type Moves = Readonly<Record<string, readonly Moment[]>>;

/** What is written in seconds, as a clip of this length. */
export function cut(
  name: string,
  length: number,
  moves: Readonly<Record<string, Moves>>,
  events: ClipEvent[] = [],
): Clip {
  const toKey = ([second, value, easing]: Moment): Key => [second / length, value, easing];
  const tracks = Object.entries(moves).flatMap(([path, own]) =>
    Object.entries(own).map(([property, moments]): Track => {
      const component: { component?: ComponentKey } = property === 'color' ? { component: 'Sprite' } : {};
      return { path, property, keys: moments.map(toKey), ...component };
    }),
  );
  return { name, length, times: 1, tracks, events };
}

/** A picture in its own size, or as wide as given. */
export function still(frame: FrameName, { width, ...place }: NodeProps & { width?: number } = {}, name?: string): Node {
  const own = pictureSize(frame);
  const size = [width ?? own.width, width ? (width * own.height) / own.width : own.height] as const;
  return node(name ?? frame.split('/').at(-1)!, { size, ...place }, [make(Sprite, { frame })]);
}
