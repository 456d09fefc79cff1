import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import type { Sample } from '../devtools/page/Sample.ts';
import { Camera } from '../engine/Camera.ts';
import { Loop } from '../engine/Loop.ts';
import type { Node } from '../engine/Node.ts';
import { make, node } from '../engine/prefab.ts';
import { Canvas } from '../engine/ui/Widget.ts';
import { GetUserTagRsp } from '../net/schema/gen/gamesrv.ts';
import { views } from './assetLists.ts';

const files = import.meta.glob<Record<string, Sample>>('/src/**/*.sample.ts');

/** A folder's name stands for the view that bears it: board/bag for board/bag/bag. */
const wholeId = (id: string) => (id in views ? id : `${id}/${id.split('/').at(-1)}`);

/** What can fill a prefab, by name; all have a "default". */
export async function samplesOf(id: string): Promise<Readonly<Record<string, Sample>>> {
  return { default: () => {}, ...(await files[`/src/${id}.sample.ts`]?.()) };
}

/** Shows one prefab in an empty scene, as a sample fills it; returns what holds it. */
export async function showAlone(given: string, name = 'default'): Promise<Node> {
  const id = wholeId(given);
  const load = views[id];
  if (!load) throw new Error(`there is no prefab ${given}`);
  const [{ default: prefab }, samples] = await Promise.all([load(), samplesOf(id)]);
  const { eventMgr, moduleManager } = services;
  if (!moduleManager.ready) {
    moduleManager.init();
    eventMgr.emit(EVT.CS_GET_USER_TAG, GetUserTagRsp.create()); // they wait for it, and nobody is logged in
  }
  const root = prefab.build();
  const shown = Loop.current.scene.add(
    node('alone', {}, [node('camera', {}, [make(Camera)]), node('canvas', {}, [make(Canvas), root])]),
  );
  await samples[name]?.(root);
  return shown;
}
