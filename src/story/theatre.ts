import type { Node } from '../engine/Node.ts';
import { make } from '../engine/prefab.ts';
import { EstateViewCtrl } from '../estate/view/EstateViewCtrl.ts';
import { StoryExecuteContext } from './script/StoryExecuteContext.ts';
import { StoryPlayer } from './script/StoryPlayer.ts';
import type { TachieCtrl } from './tachie/TachieCtrl.ts';

/** Lets stories play on an estate, whose buttons are there already. */
export function addStories(estate: Node, tachieCtrl: TachieCtrl): void {
  const view = estate.getComponent(EstateViewCtrl)!;
  const { cameraCtrl, estateLoader, uiCtrl } = view;
  const context = make(StoryExecuteContext, { cameraCtrl, tachieCtrl, uiCtrl, rolesParent: estateLoader.node });
  const storyPlayer = make(StoryPlayer, { context });
  estate.attach(context);
  estate.attach(storyPlayer);
  Object.assign(view, { storyPlayer, tachieCtrl });
}
