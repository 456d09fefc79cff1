import { Camera } from '../../engine/Camera.ts';
import type { Node } from '../../engine/Node.ts';
import { screen } from '../../engine/screen.ts';
import { Touch } from '../../engine/Touch.ts';
import { Button } from '../../engine/ui/Button.ts';

/** The buttons of a scene that a tap into their middle reaches. */
export function reachedButtons(scene: Node): Button[] {
  return scene.findComponents(Button).filter(({ interactable, node }) => {
    if (!interactable || !node.activeInTree || !Camera.of(node)) return false;
    const at = Camera.of(node)!.toScreen(node.worldPosition);
    if (at.x < 0 || at.x > screen.width || at.y < 0 || at.y > screen.height) return false;
    for (let hit = Touch.current.topmost(at); hit; hit = hit.parent) if (hit === node) return true;
    return false;
  });
}
