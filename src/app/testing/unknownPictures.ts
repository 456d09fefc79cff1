import { assets } from '../../engine/assets/assets.ts';
import type { Node } from '../../engine/Node.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { importsOf } from './imports.ts';

const lists = import.meta.glob<{ pictures: object }>('/src/engine/frames/*.gen.ts', { eager: true });

const brought = new Map<string, ReadonlySet<string>>();
/** The lists of pictures that come with a file. */
function listsWith(file: string): ReadonlySet<string> {
  let known = brought.get(file);
  if (!known) {
    const imports = importsOf(file).filter(({ isLater }) => !isLater);
    known = new Set([...(file in lists ? [file] : []), ...imports.flatMap(({ path }) => [...listsWith(path)])]);
    brought.set(file, known);
  }
  return known;
}

/** The pictures in a view whose list comes neither with it nor with a view that it has loaded. A test has all lists. */
export function unknownPictures(id: string, shown: Node): string[] {
  const views = [id, ...assets.loaded.map((asset) => asset.id)].map((view) => `/src/${view}.prefab.ts`);
  const known = new Set(['/src/app/serviceList.ts', ...views].flatMap((file) => [...listsWith(file)]));
  const unknown = Object.keys(lists).filter((list) => !known.has(list));
  return shown
    .findComponents(Sprite)
    .flatMap(({ frame }) => (typeof frame === 'string' ? frame : []))
    .filter((frame) => unknown.some((list) => frame in lists[list]!.pictures));
}
