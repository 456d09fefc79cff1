import type { Component } from '../../engine/Component.ts';
import type { Rect } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';
import { SpriteShadow } from '../../ui/SpriteShadow.ts';
import type { EstateCameraCtrl } from '../camera/EstateCameraCtrl.ts';
import type { EstateStageCtrl } from '../stage/EstateStageCtrl.ts';

interface Seen {
  readonly component: Component;
  readonly box: Rect;
}

/** Switches off what lies outside the camera, so that it's neither drawn nor moved. */
export class Culling {
  /** where things are when they rest: a unit that just pops up is smaller for now */
  private readonly boxes = new WeakMap<Node, Rect>();
  private lists: readonly (readonly Component[])[] = [];
  private all: readonly Seen[] = [];

  update(stage: EstateStageCtrl, camera: EstateCameraCtrl): void {
    const { sprites, spines } = stage;
    if (sprites !== this.lists[0] || spines !== this.lists[1]) this.gather(stage);
    const { x, y, width, height } = camera.vision;
    const [right, top] = [x + width, y + height];
    for (const { component, box } of this.all) {
      const isSeen =
        box.x < right && box.x + box.width > x && box.y < top && box.y + box.height > y && component.node.activeInTree;
      if (component.enabled !== isSeen) component.enabled = isSeen;
    }
  }

  private gather({ sprites, spines, travellers }: EstateStageCtrl): void {
    this.lists = [sprites, spines];
    const travels = (node: Node | null): boolean => !!node && (travellers.includes(node) || travels(node.parent));
    this.all = [...sprites, ...spines]
      .filter(({ node }) => !travels(node))
      .map((component) => ({ component, box: this.boxOf(component.node) }));
  }
  private boxOf(node: Node): Rect {
    // a picture moves on the node that names it, and fills that one when it rests
    const at = node.parent?.getComponent(SpriteShadow) ? node.parent : node;
    let box = this.boxes.get(at);
    if (!box) {
      box = at.worldBox;
      this.boxes.set(at, box);
    }
    return box;
  }
}
