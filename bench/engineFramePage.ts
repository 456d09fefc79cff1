import { Container, Sprite as PixiSprite, Text, type Texture, WebGLRenderer } from 'pixi.js';
import { Camera } from '../src/engine/Camera.ts';
import type { FrameName } from '../src/engine/frames.gen.ts';
import { Label } from '../src/engine/Label.ts';
import { make, type node as Node, node } from '../src/engine/prefab.ts';
import { openScreen } from '../src/engine/render/openScreen.ts';
import { Textures } from '../src/engine/render/Textures.ts';
import { Sprite } from '../src/engine/Sprite.ts';

const CELLS = 63;
const THINGS = 62;
const MOVING = 60;
const FRAMES = 160;

const place = (i: number) => ({ x: ((i % 7) - 3) * 110, y: (Math.floor(i / 7) - 4) * 110 });
const sway = (i: number, frame: number) => Math.sin(frame / 9 + i) * 12;
const picture = (i: number) => `thing/${1 + (i % 6)}-${1 + (i % 3)}` as FrameName;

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

/** The same board with nothing between. */
async function bare(canvas: HTMLCanvasElement): Promise<(frame: number) => void> {
  const textures = new Textures();
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, manageImports: false });
  textures.renderer = renderer;
  await textures.loadAtlas(0);
  await textures.loadOthers();
  renderer.resize(810, 1440, innerHeight / 1440);
  const stage = new Container({ x: 405, y: 720 });
  const sprite = (texture: Texture, size: number) => {
    const made = new PixiSprite({ texture, anchor: 0.5 });
    made.setSize(size);
    return made;
  };
  const things: Container[] = [];
  for (let i = 0; i < CELLS; i++) {
    const cell = stage.addChild(new Container(place(i)));
    cell.addChild(sprite(textures.get('ui/cell')!, 104));
    if (i >= THINGS) continue;
    const thing = cell.addChild(new Container());
    thing.addChild(sprite(textures.get(picture(i))!, 90));
    thing.addChild(new Text({ text: `${i}`, anchor: 0.5, x: 30, y: 30, style: { fontSize: 24, fill: 0xffffff } }));
    things.push(thing);
  }
  return (frame) => {
    for (let i = 0; i < MOVING; i++) things[i]!.y = sway(i, frame);
    renderer.render(stage);
  };
}

async function median(step: (frame: number) => void): Promise<number> {
  const times: number[] = [];
  for (let frame = 0; frame < FRAMES; frame++) {
    await new Promise(requestAnimationFrame);
    const start = performance.now();
    step(frame);
    times.push(performance.now() - start);
  }
  return times.slice(FRAMES / 4).sort((a, b) => a - b)[Math.floor((FRAMES * 3) / 8)]!;
}

const canvas = document.querySelector('canvas')!;
const other = document.createElement('canvas');
const [engine, pixi] = [await ours(canvas), await bare(other)];
// in turns, so that both meet the same machine
const rounds: { engine: number; pixi: number }[] = [];
for (let i = 0; i < 3; i++) rounds.push({ engine: await median(engine), pixi: await median(pixi) });
const best = (key: 'engine' | 'pixi') => Math.min(...rounds.map((round) => round[key]));
Object.assign(window, { result: { engine: best('engine'), pixi: best('pixi') } });
