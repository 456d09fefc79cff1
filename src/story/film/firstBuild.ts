import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import { TaskStatus } from '../../estate/data/TaskItem.ts';
import { goOnWithTutorial } from '../../estate/flows/build.ts';
import type { EstateViewCtrl } from '../../estate/view/EstateViewCtrl.ts';

/** seconds between two attempts, each of which asks for minutes already */
const AGAIN = 2;

/** Builds what a new player finds built, and tells its story when the film hands over. */
export async function firstBuild(handOver: () => Promise<unknown> = async () => {}): Promise<void> {
  const { estateManager } = services;
  estateManager.isEstating = true;
  await estateManager.waitViewBind();
  const view = estateManager.viewCtrl!;
  await view.waitInitialized();
  view.uiCtrl?.hideUI();
  const task = view._taskBubbles[0]?.data?.getTask(({ taskStatus }) => taskStatus === TaskStatus.Unlocked);
  view.removeButtons();

  let isTold = false;
  const isBuilt = () => !!task && estateManager.tasks.completedTaskIds.has(task.taskId);
  if (task) {
    const story = `story/story-script-${task.taskId}`;
    if (assets.has(story)) assets.load(story).catch((error) => view.logger.error(error)); // asked for again when it's told
    const beforeStory = () => {
      isTold = true;
      return handOver();
    };
    while (view.isValid && !isBuilt() && (await view.requestBuild(task, beforeStory)) === null) {
      estateManager.isEstating = true;
      await view.waitSeconds(AGAIN);
    }
  }
  if (isTold || !view.isValid) return;
  await handOver();
  giveScreen(view);
  if (!isBuilt()) await goOnWithTutorial();
}

/** What else the end of the story does. */
function giveScreen(view: EstateViewCtrl): void {
  const { estateManager, propertyUI } = services;
  estateManager.isEstating = false;
  view.refreshMarkers();
  view.uiCtrl?.showUI();
  if (!propertyUI) return;
  propertyUI.node.active = true;
  propertyUI.playMainIn();
}
