/*
 * Darkens the screen around a rectangle: one sprite fills the rectangle's node, and four dark
 * sheets are pinned to its edges from outside. Whoever places or sizes that one node thereby moves
 * the whole darkness.
 */
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { MaskArea } from './MaskArea.ts';

/** farther than any screen reaches */
const FAR = 3000;

/** A dark screen with a window: the size and place of the area's node. */
export function darkWindow(name = 'window'): MaskArea {
  const dark = () => make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0x000000, alpha: 128 });
  const spMask = make(Sprite, { frame: 'ui/window', kind: 'sliced', color: 0x000000, alpha: 128 });
  const spBackground = dark();
  const made = make(MaskArea, { spMask, spBackground });
  // A sheet FAR high whose top lies FAR above the window ends just at the window's upper edge.
  // Those above and below also reach FAR to both sides, 6200 in all for a window of 200, and so
  // cover the corners; left and right need only the window's own height.
  node(name, { size: [0, 0] }, [
    made,
    spMask,
    node('above', { size: [0, FAR] }, [make(Widget, { left: -FAR, right: -FAR, top: -FAR }), spBackground]),
    node('below', { size: [0, FAR] }, [make(Widget, { left: -FAR, right: -FAR, bottom: -FAR }), dark()]),
    node('left', { size: [FAR, 0] }, [make(Widget, { left: -FAR, top: 0, bottom: 0 }), dark()]),
    node('right', { size: [FAR, 0] }, [make(Widget, { right: -FAR, top: 0, bottom: 0 }), dark()]),
  ]);
  return made;
}
