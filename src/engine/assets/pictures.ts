import { type FrameName, frames } from '../frames.gen.ts';

const known = (name: string): FrameName | undefined => (Object.hasOwn(frames, name) ? (name as FrameName) : undefined);

/**
 * The picture at a path as tables and code write it, such as "textures/thing/png/3-1/spriteFrame"; undefined when the
 * build has none there. A picture stands at its path without "textures/", "png/" and "/spriteFrame".
 */
export function pictureAt(path: string): FrameName | undefined {
  const [, place, name] = /^(?:textures\/)?(.+?)(?:\/png)?\/([^/]+)\/spriteFrame$/.exec(path) ?? [];
  if (!place || !name) return undefined;
  const own = known(`${place}/${name}`);
  if (own) return own;
  // rewards and currency icons without a picture of their own look as the thing or currency does
  if (place === 'reward') return known(`thing/${name}`);
  if (place === 'icon') return known(`property/${name}-1`);
  return undefined;
}
