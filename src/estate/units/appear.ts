import type { Point } from '../../engine/math.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import { EstateUnitPartIndex } from './EstateUnitPartIndex.ts';

const START = 0.3;
const STEPS = [1.1, 0.9, 1];
const STEP_SECONDS = 0.25;
const STAGGER = 0.15;

async function popUp(piece: Node, delay: number, anchor?: Point): Promise<void> {
  stopTweens(piece);
  piece.scale = 1;
  if (anchor) growAbout(piece, anchor);
  piece.scale = START;
  const growth = tween(piece).delay(delay);
  for (const scale of STEPS) growth.to(STEP_SECONDS, { scale }, { easing: 'sineOut' });
  await growth.waitComplete();
}

/** Gives a piece another anchor; it and all on it stay in place. */
function growAbout(piece: Node, { x, y }: Point): void {
  const [byX, byY] = [(x - piece.anchorX) * piece.width, (y - piece.anchorY) * piece.height];
  piece.setAnchorPointKeepInPlace(x, y);
  for (const child of piece.children) {
    child.x -= byX;
    child.y -= byY;
  }
}

/** Lets the pieces of a shown element pop up one after another; ends when all stand. */
export async function appear(element: Node): Promise<void> {
  const index = element.getComponent(EstateUnitPartIndex);
  await Promise.all(
    index
      ? index.sequence.map(({ target, delay = 0, anchorPoint = { x: 0.5, y: 0.5 } }) =>
          target ? popUp(target, delay, anchorPoint) : null,
        )
      : element.children.map((piece, i) => popUp(piece, i * STAGGER)),
  );
}
