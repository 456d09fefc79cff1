import { Container, Sprite as PixiSprite, Text, type Texture, WebGLRenderer } from 'pixi.js';
import { atlases, type FrameName } from '../src/engine/frames.gen.ts';
import { Textures } from '../src/engine/render/Textures.ts';

export const CELLS = 63;
export const THINGS = 62;
export const MOVING = 60;
const FRAMES = 160;

export const place = (i: number) => ({ x: ((i % 7) - 3) * 110, y: (Math.floor(i / 7) - 4) * 110 });
export const sway = (i: number, frame: number) => Math.sin(frame / 9 + i) * 12;
export const picture = (i: number) => `thing/${1 + (i % 6)}-${1 + (i % 3)}` as FrameName;

/** Pixi alone, with the game's pictures and a stage around the middle of the screen. */
export async function openPixi() {
  const textures = new Textures();
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas: document.createElement('canvas'), manageImports: false });
  textures.renderer = renderer;
  await Promise.all(atlases.map((file) => textures.load(file)));
  renderer.resize(810, 1440, innerHeight / 1440);
  return { textures, renderer, stage: new Container({ x: 405, y: 720 }) };
}

/** A board with nothing between it and pixi. */
export async function bare(): Promise<(frame: number) => void> {
  const { textures, renderer, stage } = await openPixi();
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

export interface Times {
  median: number;
  /** what the slowest 5% take at least */
  slow: number;
}

/** Milliseconds that a frame takes, without those of the first ones. */
function timesOf(all: readonly number[]): Times {
  const times = all.slice(FRAMES / 4).sort((a, b) => a - b);
  const at = (share: number) => times[Math.floor(times.length * share)]!;
  return { median: at(0.5), slow: at(0.95) };
}

/** Runs a frame again and again. */
export async function measure(step: (frame: number) => void): Promise<Times> {
  const times: number[] = [];
  for (let frame = 0; frame < FRAMES; frame++) {
    await new Promise(requestAnimationFrame);
    const start = performance.now();
    step(frame);
    times.push(performance.now() - start);
  }
  return timesOf(times);
}

/** The best of several rounds, taken in turns so that all meet the same machine. */
export async function compare<Name extends string>(steps: Record<Name, () => Promise<Times>>) {
  const best = {} as Record<Name, Times>;
  for (let round = 0; round < 3; round++)
    for (const name of Object.keys(steps) as Name[]) {
      const times = await steps[name]();
      if (!best[name] || times.median < best[name].median) best[name] = times;
    }
  return best;
}
