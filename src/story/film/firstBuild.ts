import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import { platform } from '../../engine/platform.ts';
import { TaskStatus } from '../../estate/data/TaskItem.ts';
import { goOnWithTutorial, openGuide } from '../../estate/flows/build.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';

/** each attempt asks for two minutes */
const ATTEMPTS = 10;
/** seconds between two of them */
const AGAIN = 2;

/** Builds what a new player finds built, and tells its story when the film hands over. */
export async function firstBuild(handOver: () => Promise<unknown> = async () => {}): Promise<void> {
  const { estateManager } = services;
  const tellAfterFilm = (loading: Promise<unknown>) => handOver().then(() => tellWhenSlow(loading));
  estateManager.isEstating = true;
  await estateManager.waitViewBind();
  const view = estateManager.viewCtrl!;
  view.uiCtrl?.hideUI(); // until his guide is there
  const initialized = view.waitInitialized();
  tellAfterFilm(initialized);
  await initialized;
  const task = view._taskBubbles[0]?.data?.getTask(({ taskStatus }) => taskStatus === TaskStatus.Unlocked);
  view.removeButtons();

  const isBuilt = () => !!task && estateManager.tasks.completedTaskIds.has(task.taskId);
  if (task) {
    tellAfterFilm(preloadStory(`story/story-script-${task.taskId}`).catch((error) => view.logger.error(error)));
    for (let left = ATTEMPTS; left > 0 && view.isValid && !isBuilt(); left--) {
      if ((await view.requestBuild(task, handOver)) !== null) break;
      estateManager.isEstating = true;
      await view.waitSeconds(AGAIN);
    }
  }
  if (services.popupManager!.isPopupExists(PopupId.GUIDE) || !view.isValid) return;
  await handOver();
  estateManager.isEstating = false;
  view.refreshMarkers();
  await openGuide();
  goOnWithTutorial();
}

/** What fails is asked for again when the story begins. */
async function preloadStory(path: string): Promise<void> {
  if (assets.has(path)) await Promise.all([assets.load(path), platform.loadPicture('portrait/girl-bust')]);
}
