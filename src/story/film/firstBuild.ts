import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import { platform } from '../../engine/platform.ts';
import { TaskStatus } from '../../estate/data/TaskItem.ts';
import { goOnWithTutorial, openGuide } from '../../estate/flows/build.ts';
import type { EstateViewCtrl } from '../../estate/view/EstateViewCtrl.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';

/** each attempt asks for two minutes */
const ATTEMPTS = 10;
/** seconds between two of them */
const AGAIN = 2;

/**
 * Builds what a new player finds built, and tells its story when the film hands over. He gets the screen only when the
 * tutorial is there to lead him on.
 */
export async function firstBuild(handOver: () => Promise<unknown> = async () => {}): Promise<void> {
  const { estateManager } = services;
  const tellAfterFilm = (loading: Promise<unknown>) => handOver().then(() => tellWhenSlow(loading));
  estateManager.isEstating = true;
  await estateManager.waitViewBind();
  const view = estateManager.viewCtrl!;
  view.uiCtrl?.hideUI();
  const initialized = view.waitInitialized();
  tellAfterFilm(initialized);
  await initialized;
  const task = view._taskBubbles[0]?.data?.getTask(({ taskStatus }) => taskStatus === TaskStatus.Unlocked);
  view.removeButtons();

  let isTold = false;
  const isBuilt = () => !!task && estateManager.tasks.completedTaskIds.has(task.taskId);
  if (task) {
    const guide = services.popupManager!.preload(PopupId.GUIDE);
    const story = preloadStory(`story/story-script-${task.taskId}`).catch((error) => view.logger.error(error));
    tellAfterFilm(Promise.all([guide, story]));
    const beforeStory = () => {
      isTold = true;
      return Promise.all([handOver(), guide]);
    };
    for (let left = ATTEMPTS; left > 0 && view.isValid && !isBuilt(); left--) {
      if ((await view.requestBuild(task, beforeStory)) !== null) break;
      estateManager.isEstating = true;
      await view.waitSeconds(AGAIN);
    }
  }
  if (isTold || !view.isValid) return;
  await handOver();
  if (!isBuilt()) {
    await openGuide();
    goOnWithTutorial();
  }
  giveScreen(view);
}

/** What fails is asked for again when the story begins. */
async function preloadStory(path: string): Promise<void> {
  if (assets.has(path)) await Promise.all([assets.load(path), platform.loadPicture('portrait/girl-bust')]);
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
