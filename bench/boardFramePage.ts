import { services } from '../src/core/services.ts';
import { Loop } from '../src/engine/Loop.ts';
import { BOARD_ID } from '../src/net/schema/enums.ts';
import { bare, compare, MOVING, measure, sway } from './barePixi.ts';

/** of all levels and looks; the last one is a producer */
const KINDS = [11, 12, 21, 22, 31, 24];

/** Measures the board that the page shows, once it is full of things. */
export async function measureBoard() {
  const { dataManager, thingManager } = services;
  const { gridsOnBoard } = dataManager.getBoardDataByID(BOARD_ID.MAIN)!;
  for (const { thing } of gridsOnBoard) thing?.mergeEnd();
  await new Promise((resolve) => setTimeout(resolve, 1500));
  const nodes = gridsOnBoard.slice(0, MOVING).map(({ index }) => {
    const thing = thingManager.createThingFortest(BOARD_ID.MAIN, KINDS[index % KINDS.length]!, index, 5);
    return thing!.thingCtrl!;
  });

  const loop = Loop.current;
  loop.step = () => {}; // the frames of the page itself stand still
  const pixi = await bare();
  const board = (frame: number) => {
    for (const [i, node] of nodes.entries()) node.y = sway(i, frame);
    Loop.prototype.step.call(loop, 0.025);
  };
  return compare({ board: () => measure(board), pixi: () => measure(pixi) });
}
