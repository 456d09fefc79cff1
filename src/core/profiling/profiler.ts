import { assets, type LoadedAsset } from '../../engine/assets/assets.ts';
import { Loop } from '../../engine/Loop.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';

interface Snapshot {
  readonly kilobytes: number;
  /** what is said of each texture, by its id */
  readonly textures: ReadonlyMap<string, string>;
}
const snapshots = new Map<string, Snapshot>();

const say = (...values: unknown[]) => platform.print('info', ...values);
const nextPowerOfTwo = (size: number) => 2 ** Math.ceil(Math.log2(size));
const extension = (source: string) => /\.\w+$/.exec(source)?.[0] ?? '';
const megabytes = (kilobytes: number) => `${(kilobytes / 1024).toFixed(2)}m`;
const loadedTextures = () => assets.loaded.filter((asset) => asset.class === 'Texture');

/** what a texture takes on the graphics card, in kilobytes */
function estimate({ width, height, source }: LoadedAsset): number {
  const side = Math.max(nextPowerOfTwo(width), nextPowerOfTwo(height));
  return (side * side * (extension(source) === '.jpg' ? 3 : 4)) / 1024;
}
function describe(texture: LoadedAsset): string {
  const { id, source, width, height } = texture;
  return `${extension(source)} ${source || id} ${width}*${height} = ${estimate(texture).toFixed(1)}k`;
}
const total = (textures: readonly LoadedAsset[]) => textures.reduce((sum, texture) => sum + estimate(texture), 0);

/** What a developer asks for in the browser's console. */
export const profiler = {
  init(): void {},

  /** the node at a path below the root of what is shown */
  getNode(path: string): Node | null {
    return Loop.current.scene.find(path);
  },

  takeTextureSnapshot(token: string): void {
    const textures = loadedTextures();
    const kilobytes = total(textures);
    snapshots.set(token, { kilobytes, textures: new Map(textures.map((texture) => [texture.id, describe(texture)])) });
    say(`snapshot token ... ${token} ${megabytes(kilobytes)}`);
  },
  diffTextureSnapshots(before: string, after: string): void {
    const [first, second] = [snapshots.get(before), snapshots.get(after)];
    if (!first || !second) {
      say(`no snapshot ${first ? after : before}`);
      return;
    }
    const change = second.kilobytes - first.kilobytes;
    say(`memory change ... ${change < 0 ? '-' : '+'}${megabytes(Math.abs(change))}`);
    for (const [id, text] of second.textures) if (!first.textures.has(id)) say(`added -> ${text}`);
    for (const [id, text] of first.textures) if (!second.textures.has(id)) say(`remove -> ${text}`);
  },

  dumpAssets(): void {
    say(assets.loaded);
    for (const name of new Set(assets.loaded.map((asset) => asset.class)))
      say(
        name,
        assets.loaded.filter((asset) => asset.class === name),
      );
  },
  dumpTextures(): void {
    say(assets.loaded);
    const textures = loadedTextures();
    for (const texture of textures) say(describe(texture));
    say(`loaded texture count ${textures.length}`);
    say(`total == ${megabytes(total(textures))}`);
  },
};
