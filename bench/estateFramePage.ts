import { Sprite as PixiSprite } from 'pixi.js';
import { Loop } from '../src/engine/Loop.ts';
import { placeOf } from '../src/engine/Sprite.ts';
import { Motion } from '../src/estate/stage/Motion.ts';
import { EstateViewCtrl } from '../src/estate/view/EstateViewCtrl.ts';
import { SpriteShadow } from '../src/ui/pictures/SpriteShadow.ts';
import { compare, measure, openPixi, sway } from './barePixi.ts';

/** The camera's way: once around the stage. */
const at = (frame: number) => ({ x: Math.sin(frame / 40) * 590, y: Math.cos(frame / 40) * 670 });

/** Measures the stage that the page shows. */
export async function measureEstate() {
  const { cameraCtrl, estateLoader } = Loop.current.scene.findComponent(EstateViewCtrl)!;
  const pieces = estateLoader
    .loadedStageView!.node.findComponents(SpriteShadow)
    .filter(({ node }) => node.activeInTree);
  while (!pieces.every(({ isLoaded }) => isLoaded)) await new Promise((resolve) => setTimeout(resolve, 100));
  const loop = Loop.current;
  loop.step = () => {}; // the frames of the page itself stand still
  const estate = (frame: number) => {
    Object.assign(cameraCtrl.node, at(frame));
    Loop.prototype.step.call(loop, 0.025);
  };
  for (let frame = 0; frame < 252; frame++) estate(frame); // every part has been shown once

  const { textures, renderer, stage } = await openPixi();
  const moving: PixiSprite[] = [];
  for (const { node, spriteFrame } of pieces) {
    const { frame } = spriteFrame!;
    await textures.load(placeOf(frame)[2]);
    const { x, y, width, height } = node.worldBox;
    const sprite = stage.addChild(new PixiSprite({ texture: textures.get(frame)!, x, y: -y - height }));
    sprite.setSize(width, height);
    if (node.getComponent(Motion)) moving.push(sprite);
  }
  const pixi = (frame: number) => {
    const { x, y } = at(frame);
    stage.position.set(405 - x, 720 + y);
    for (const [i, sprite] of moving.entries()) sprite.y += sway(i, frame) / 40;
    renderer.render(stage);
  };
  const times = await compare({ estate: () => measure(estate), pixi: () => measure(pixi) });
  return { ...times, sprites: pieces.length };
}
