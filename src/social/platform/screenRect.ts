import { ScreenUtil } from '../../core/device/ScreenUtil.ts';
import { services } from '../../core/services.ts';
import type { MiniGameHost } from '../../engine/MiniGameHost.ts';
import type { Node } from '../../engine/Node.ts';

/** Where the runtime has to lay its own button to cover a node, whose anchor is its centre. */
export function screenRect({ system }: MiniGameHost, node: Node) {
  const seen = ScreenUtil.getRealViewportSize();
  const { screenWidth = seen.width, screenHeight = seen.height } = system;
  const { x, y } = services.effectLayer!.node.toLocal(node.worldPosition);
  return {
    left: screenWidth / 2 + ((x - node.width / 2) * screenWidth) / seen.width,
    top: screenHeight / 2 - ((y + node.height / 2) * screenHeight) / seen.height,
    width: (node.width * screenWidth) / seen.width,
    height: (node.height * screenHeight) / seen.height,
  };
}
