import { Camera } from '../../engine/Camera.ts';
import { make, node, type Prefab } from '../../engine/prefab.ts';
import { openScreen } from '../../engine/render/openScreen.ts';
import { Canvas } from '../../engine/ui/Widget.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import type { Sample } from './Sample.ts';

const idOf = (file: string) => file.replace(/^\/src\/(.*)\.\w+\.ts$/, '$1');
const byId = <T>(files: Record<string, T>) => new Map(Object.entries(files).map(([file, load]) => [idOf(file), load]));

const prefabs = byId(import.meta.glob<{ default: Prefab }>('/src/**/*.prefab.ts'));
const samples = byId(import.meta.glob<Record<string, Sample>>('/src/**/*.sample.ts'));

/**
 * Shows one prefab alone: ?show=board/bag, and with &sample=full what a sample of that name puts in;
 * &lang=en shows it in English.
 * @param openGame makes the game's services ready, without a login
 */
export async function openDevPage(openGame: () => Promise<void>): Promise<void> {
  const wanted = new URLSearchParams(location.search);
  const id = wanted.get('show') ?? 'devtools/page/show';
  list(id);
  const loop = await openScreen(document.querySelector('canvas')!);
  loop.scene.add(node('camera', {}, [make(Camera)]));
  Object.assign(window, { scene: loop.scene }); // for the browser's console and its tests
  const canvas = loop.scene.add(node('canvas', {}, [make(Canvas)]));
  i18n.init(wanted.get('lang') ?? 'zh');
  // a view that needs no service can be looked at while one of them is broken
  await openGame().catch((error) => console.warn('the services are not there', error));

  const load = prefabs.get(id);
  if (!load) throw new Error(`there is no prefab ${id}`);
  const root = canvas.add((await load()).default.build());
  const sample = (await samples.get(id)?.())?.[wanted.get('sample') ?? 'default'];
  await sample?.(root);
  document.body.dataset.ready = id; // for whoever takes a picture
}

function list(shown: string): void {
  const nav = document.createElement('nav');
  const search = document.createElement('input');
  search.placeholder = 'Search';
  const links = [...prefabs.keys()].sort().map((id) => {
    const link = document.createElement('a');
    link.href = `?show=${id}`;
    link.textContent = id;
    link.className = id === shown ? 'shown' : '';
    return link;
  });
  search.oninput = () => {
    for (const link of links) link.hidden = !link.textContent.includes(search.value);
  };
  nav.append(search, ...links);
  document.body.append(nav);
}
