import type { TestGame } from '../../app/testing/startGame.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { TaskItem } from '../data/TaskItem.ts';

/** Builds a task as the game does, without the show; gives the stars that it pays. */
export async function build(
  { estateManager, dataManager, world }: Pick<TestGame, 'estateManager' | 'dataManager' | 'world'>,
  task: TaskItem,
): Promise<number> {
  let paid: number | undefined;
  const building = estateManager.requestBuild(task).then((reply) => {
    if (!reply?.Success) throw new Error(`${task.taskName} can't be built`);
    dataManager.changePropertyByUniProps(reply.CurrProps);
    estateManager.completeTask(task);
    estateManager.curStageId = reply.UnlockStageId;
    estateManager.curChapterID = reply.ChapterId;
    paid = reply.RewardProps.find(({ ID }) => ID === PropertyType.Star)?.Num;
  });
  await world.until(() => paid !== undefined);
  await building;
  return paid!;
}
