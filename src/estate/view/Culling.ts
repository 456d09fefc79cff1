import { Component } from '../../engine/Component.ts';
import type { Rect } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';
import { SpriteShadow } from '../../ui/pictures/SpriteShadow.ts';
import type { EstateCameraCtrl } from '../camera/EstateCameraCtrl.ts';
import type { EstateStageCtrl } from '../stage/EstateStageCtrl.ts';

interface Seen {
  readonly component: Component;
  /** what goes with it */
  readonly piece: Node;
  readonly box: Rect;
}

const NOTHING: Rect = { x: 0, y: 0, width: 0, height: 0 };
/** a moving camera is followed in steps, which its margin covers */
const STEP = 40;
const isNear = (a: Rect, b: Rect) => a.width === b.width && Math.abs(a.x - b.x) < STEP && Math.abs(a.y - b.y) < STEP;

/** Switches off what lies outside the camera, so that it's neither drawn nor moved. */
export class Culling {
  /** where things are when they rest: a unit that just pops up is smaller for now */
  private readonly boxes = new WeakMap<Node, Rect>();
  private lists: readonly (readonly Component[])[] = [];
  private all: readonly Seen[] = [];
  /** what the camera saw in the last frame, and when all was looked through */
  private last: Rect = NOTHING;
  private looked: Rect = NOTHING;

  update(stage: EstateStageCtrl, camera: EstateCameraCtrl): void {
    const { sprites, spines } = stage;
    const { vision } = camera;
    const isMoving = vision.x !== this.last.x || vision.y !== this.last.y;
    this.last = vision;
    if (sprites !== this.lists[0] || spines !== this.lists[1]) this.gather(stage);
    else if (isMoving && isNear(vision, this.looked)) return;
    this.looked = vision;
    const { x, y, width, height } = vision;
    const [right, top] = [x + width, y + height];
    for (const { component, piece, box } of this.all) {
      const isInside = box.x < right && box.x + box.width > x && box.y < top && box.y + box.height > y;
      const isSeen = isInside && piece.activeInTree;
      if (component.enabled === isSeen) continue;
      component.enabled = isSeen;
      piece.unseen = !isSeen;
    }
  }

  private gather({ sprites, spines, travellers }: EstateStageCtrl): void {
    this.lists = [sprites, spines];
    const travelling = new Set<Component>(travellers.flatMap((node) => node.findComponents(Component)));
    this.all = [...sprites, ...spines].flatMap((component) => {
      const { node } = component;
      if (travelling.has(component)) return [];
      // a picture moves on the node that names it, and fills that one when it rests
      const piece = node.parent?.getComponent(SpriteShadow) ? node.parent : node;
      return [{ component, piece, box: this.boxOf(piece) }];
    });
  }
  private boxOf(node: Node): Rect {
    let box = this.boxes.get(node);
    if (!box) {
      box = node.worldBox;
      this.boxes.set(node, box);
    }
    return box;
  }
}
