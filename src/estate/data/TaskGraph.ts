import { Logger } from '../../core/Logger.ts';
import type { Tables } from '../../net/schema/tables.ts';
import { TaskItem, TaskStatus } from './TaskItem.ts';

/** All that can be built, from the first task on. */
export class TaskGraph {
  private readonly logger = new Logger('EstateManager');
  headTask: TaskItem | null = null;
  readonly id2TaskMapping = new Map<string, TaskItem>();
  /** as they were first named */
  readonly allTasks: TaskItem[] = [];
  completedTaskIds = new Set<string>();
  completedTasks: TaskItem[] = [];
  unlockedTasks: TaskItem[] = [];
  lockedTasks: TaskItem[] = [];

  /** Links the tasks, whose rows may come before those that they wait for. */
  parseTaskConfig(rows: Tables['TaskV2'][]): void {
    for (const row of rows) {
      const task = this.taskOf(row.TaskId);
      task.taskDef = row;
      if (!row.PreTaskId) {
        if (this.headTask) this.logger.error('multi head found', row.TaskId);
        this.headTask = task;
        continue;
      }
      for (const id of row.PreTaskId.split('|')) {
        const before = this.taskOf(id.trim());
        task.prevTasks.push(before);
        if (!before.nextTasks.includes(task)) before.nextTasks.push(task);
      }
    }
    const detached = this.allTasks.filter(({ taskDef }) => !taskDef).map(({ taskId }) => taskId);
    if (detached.length) throw new Error(`link list is broken, found detached task link list: ${detached.join()}`);
    if (!this.headTask) throw new Error('header task not found');
  }
  private taskOf(id: string): TaskItem {
    let task = this.id2TaskMapping.get(id);
    if (!task) {
      task = new TaskItem(id);
      this.id2TaskMapping.set(id, task);
      this.allTasks.push(task);
    }
    return task;
  }

  /** Tells of each task whether it's built, can be built or has to wait. */
  updateTaskStatus(stars: number): void {
    if (!this.headTask) return;
    const tasks: Record<TaskStatus, TaskItem[]> = [[], [], []];
    this.headTask.walkThroughDown((task) => {
      task.taskStatus = this.statusOf(task, stars);
      tasks[task.taskStatus].push(task);
    });
    this.completedTasks = tasks[TaskStatus.Completed];
    this.unlockedTasks = tasks[TaskStatus.Unlocked];
    this.lockedTasks = tasks[TaskStatus.Locked];
    this.logger.info('completed tasks: ', this.completedTasks.length);
    this.logger.info('unlocked tasks: ', this.unlockedTasks.length);
    this.logger.info('locked tasks: ', this.lockedTasks.length);
  }
  private statusOf(task: TaskItem, stars: number): TaskStatus {
    const { taskId, taskName, taskDef, prevTasks, requireStars } = task;
    if (this.completedTaskIds.has(taskId)) return TaskStatus.Completed;
    if (!prevTasks.length) {
      this.logger.info(`First ${taskId} ${taskName}, state: Unlocked`);
      return TaskStatus.Unlocked;
    }
    if (stars < requireStars || !prevTasks.every((before) => this.completedTaskIds.has(before.taskId)))
      return TaskStatus.Locked;
    const units = taskDef?.TaskUnlock.map(({ UnlockUnitId }) => UnlockUnitId);
    this.logger.info('Unlocked', taskId, taskName, taskDef?.UnlockStageId, units);
    return TaskStatus.Unlocked;
  }
}
