import { Camera } from '../../engine/Camera.ts';
import type { Node } from '../../engine/Node.ts';
import { ownEstate } from '../../estate/sampleEstate.ts';
import { EstateViewCtrl } from '../../estate/view/EstateViewCtrl.ts';
import { StoryPlayer } from '../../story/script/StoryPlayer.ts';
import { TachieCtrl } from '../../story/tachie/TachieCtrl.ts';
import { showAlone } from '../showAlone.ts';
import { startGame } from './startGame.ts';

/** An estate without its buttons, on which all is built, to play stories on. */
export async function openTheatre(stageId = 1) {
  const game = await startGame();
  const { dataManager, world } = game;
  dataManager.isGuide = false;
  const root = await world.finish(showAlone('story/theatre', 'empty'), Infinity);
  ownEstate(() => true);
  const view = root.findComponent(EstateViewCtrl)!;
  await world.finish(view.estateLoader.loadAndSetStageAsync(stageId), Infinity);
  await world.frames(2);
  const player = root.findComponent(StoryPlayer)!;
  const tap = (node: Node) => world.tap(Camera.of(node)!.toScreen(node.worldPosition));
  return { game, world, view, player, context: player.context, talk: root.findComponent(TachieCtrl)!, tap };
}
