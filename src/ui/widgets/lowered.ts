import { design, screen } from '../../engine/screen.ts';

/** between the lowest button and the edge, where the screen isn't taller than designed */
const BELOW = 15;
/** how much more a tall one keeps free there */
const MARGIN = 12;

/** How far the board and all around it stand lower on a tall phone, where the thumbs are. */
export function lowered(): number {
  const spare = (screen.height - design.height) / 2;
  return Math.max(0, spare - Math.max(MARGIN, screen.covered.bottom - BELOW));
}
