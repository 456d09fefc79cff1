import { Camera } from '../../engine/Camera.ts';
import type { Point } from '../../engine/math.ts';
import type { Node, NodeEvent } from '../../engine/Node.ts';
import { screen } from '../../engine/screen.ts';
import type { TouchInfo } from '../../engine/Touch.ts';
import { Button } from '../../engine/ui/Button.ts';

/** how far a finger moves before it drags instead of tapping */
const SLOP = 6;

interface Answers {
  /** the finger came down */
  touched: () => void;
  /** it left where it had come down */
  tapped: () => void;
}

/** Lets a finger on `handle` drag `node` out of the way, or tap it. Another button on the handle keeps its touches. */
export function dragOrTap(node: Node, handle: Node, { touched, tapped }: Answers): void {
  // a mouse may leave the window, where what it drags would be lost
  const onScreen = ({ x, y }: Point) => ({
    x: Math.min(Math.max(x, 0), screen.width),
    y: Math.min(Math.max(y, 0), screen.height),
  });
  const placeOf = (touch: TouchInfo) => node.parent!.toLocal(Camera.of(node)!.toWorld(onScreen(touch.screen)));
  let began: Point = { x: 0, y: 0 };
  let offset = began;
  let isHeld = false;
  let isDragged = false;

  handle.on('touch-start', ({ detail }: NodeEvent<TouchInfo>) => {
    isHeld = !detail.owner || detail.owner === handle.getComponent(Button);
    isDragged = false;
    began = placeOf(detail);
    offset = { x: node.x - began.x, y: node.y - began.y };
    touched();
  });
  handle.on('touch-move', ({ detail }: NodeEvent<TouchInfo>) => {
    if (!isHeld) return;
    const { x, y } = placeOf(detail);
    Object.assign(node, { x: x + offset.x, y: y + offset.y });
    isDragged ||= Math.abs(x - began.x) > SLOP || Math.abs(y - began.y) > SLOP;
  });
  for (const end of ['touch-end', 'touch-cancel'])
    handle.on(end, () => {
      if (isHeld && !isDragged) tapped();
    });
}
