import type { Sample } from '../devtools/page/Sample.ts';
import { EstateViewCtrl } from '../estate/view/EstateViewCtrl.ts';
import showEstate, { castle as showCastle, lake as showLake } from '../estate/view/estate_view.sample.ts';
import { StoryPlayer } from './script/StoryPlayer.ts';
import { StoryScript } from './script/StoryScript.ts';
import { scriptOf } from './scripts/script.ts';

/** The story of a task, on an estate where all is built already. */
const play =
  (taskId: string, show = showEstate): Sample =>
  async (root) => {
    const view = root.findComponent(EstateViewCtrl)!;
    await show(view.node);
    view.cameraCtrl.resetScale();
    const player = root.findComponent(StoryPlayer)!;
    player.context.isInEditor = true;
    player.playStoryAsync(scriptOf(taskId).build().getComponent(StoryScript));
  };

export default play('1002');
export const lake = play('4001', showLake);
export const castle = play('7000', showCastle);
