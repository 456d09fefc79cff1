import { services } from '../../core/services.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { glow } from '../../engine/motion/clips.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { ThingUI } from './ThingUI.ts';

const line = () =>
  node('area_speed_line', { size: [0, 24], anchor: [0, 0.5] }, [
    make(Sprite, { frame: 'effect/beam', color: 0x2fb4ea }),
    make(Animation, { clips: { glow: glow(0.8, 0.4) }, playOnLoad: true }),
  ]);

/** The lines from a running area-speed item to the things that it speeds up. */
export class AreaSpeedLines {
  private readonly nodes: Node[] = [];

  constructor(private readonly view: ThingUI) {}

  draw(): void {
    const { thing, hoverLayer, node } = this.view;
    this.hide();
    // the layer is over all boards, and an item in the air has no place to start from
    if (!thing?.isSpeedingUp || !hoverLayer || node.parent === hoverLayer) return;
    if (thing.boardID !== services.dataManager.curBoardViewID) return;
    const from = thing.grid?.gridCtrl?.worldPosition;
    for (const [i, { ctrl, grid }] of thing.areaSpeedProThing.entries()) {
      const to = grid?.gridCtrl?.worldPosition;
      if (!from || !to || !ctrl) continue;
      const made = this.nodes[i] ?? hoverLayer.add(line(), 0);
      this.nodes[i] = made;
      made.worldPosition = from;
      made.width = Math.hypot(to.x - from.x, to.y - from.y);
      made.angle = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
      made.active = true;
    }
  }
  hide(): void {
    for (const made of this.nodes) made.active = false;
  }
  destroy(): void {
    for (const made of this.nodes.splice(0)) made.destroy();
  }
}
