/*
 * Flies a picture along an arc in the effect layer; the promise resolves once it has landed and
 * its node is destroyed.
 */
import { services } from '../core/services.ts';
import { tween } from '../engine/motion/Tween.ts';
import type { Node } from '../engine/Node.ts';
import { make, node } from '../engine/prefab.ts';
import { Sprite } from '../engine/Sprite.ts';
import type { BOARD_ID } from '../net/schema/enums.ts';

const SIZE = 92;
const SECONDS = 0.4;
const BEND = 120;

/** The picture of a thing flies from its cell to whoever gets it. */
export async function bring(kindId: number, boardId: BOARD_ID, cell: number, to: Node): Promise<void> {
  const { dataManager, effectLayer } = services;
  const from = dataManager.getBoardDataByID(boardId)?.gridsOnBoard[cell]?.gridCtrl?.worldPosition;
  // With no layer or no such cell there is no flight, and callers waiting for it go on.
  if (!effectLayer || !from) return;
  const icon = make(Sprite);
  const flying = effectLayer.node.add(node('brought', { size: [SIZE, SIZE] }, [icon]));
  dataManager.changeThingIcon(icon, kindId);
  // Read once, so a target that moves meanwhile isn't followed.
  const end = to.worldPosition;
  const place = (passed: number) => {
    // Eases both ends: a quarter of the time gives 0.156 of the way, half gives 0.5.
    const share = passed * passed * (3 - 2 * passed);
    flying.worldPosition = {
      x: from.x + (end.x - from.x) * share,
      y: from.y + (end.y - from.y) * share + BEND * Math.sin(Math.PI * passed),
    };
    flying.scale = 1.15 - 0.65 * share;
  };
  place(0);
  await tween(flying).to(SECONDS, {}, { onUpdate: place }).waitComplete();
  flying.destroy();
}
