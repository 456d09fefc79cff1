import { Camera } from '../src/engine/Camera.ts';
import { Label } from '../src/engine/Label.ts';
import { make, type node as Node, node } from '../src/engine/prefab.ts';
import { openScreen } from '../src/engine/render/openScreen.ts';
import { Sprite } from '../src/engine/Sprite.ts';
import { bare, CELLS, compare, MOVING, measure, picture, place, sway, THINGS } from './barePixi.ts';

/** The board in our engine. */
async function ours(canvas: HTMLCanvasElement): Promise<(frame: number) => void> {
  const loop = await openScreen(canvas, false);
  loop.scene.add(node('camera', {}, [make(Camera)]));
  const board = loop.scene.add(node('board', {}));
  const things: ReturnType<typeof Node>[] = [];
  for (let i = 0; i < CELLS; i++) {
    const cell = board.add(node(`cell${i}`, { ...place(i), size: [104, 104] }, [make(Sprite, { frame: 'ui/cell' })]));
    if (i >= THINGS) continue;
    const thing = node('thing', { size: [90, 90] }, [make(Sprite, { frame: picture(i) })]);
    thing.add(node('count', { x: 30, y: -30 }, [make(Label, { text: `${i}`, fontSize: 24 })]));
    things.push(cell.add(thing));
  }
  return (frame) => {
    for (let i = 0; i < MOVING; i++) things[i]!.y = sway(i, frame);
    loop.step(0.025);
  };
}

const canvas = document.querySelector('canvas')!;
const [engine, pixi] = [await ours(canvas), await bare()];
const times = await compare({ engine: () => measure(engine), pixi: () => measure(pixi) });
Object.assign(window, { result: { engine: times.engine.median, pixi: times.pixi.median } });
