import { tableText } from '../../core/tables/tableText.ts';
import type { Tables } from '../../net/schema/tables.ts';

export enum TaskStatus {
  Locked = 0,
  Unlocked = 1,
  Completed = 2,
}

/** Something to build: a node of the graph in which each task waits for others. */
export class TaskItem {
  /** its row; none while only a later task has named it */
  taskDef: Tables['TaskV2'] | null = null;
  taskStatus = TaskStatus.Locked;
  readonly prevTasks: TaskItem[] = [];
  readonly nextTasks: TaskItem[] = [];

  constructor(readonly taskId: string) {}

  get taskName(): string | undefined {
    return tableText(this.taskDef?.TaskNameKey, this.taskDef?.TaskName);
  }
  get requireStars(): number {
    return this.taskDef?.RequiredStars ?? 0;
  }
  get prevTaskIds(): string[] {
    return this.prevTasks.map(({ taskId }) => taskId);
  }
  get nextTaskIds(): string[] {
    return this.nextTasks.map(({ taskId }) => taskId);
  }

  /** Visits this task and all that come after it, each once, depth first, until a visit answers false. */
  walkThroughDown(visit: (task: TaskItem) => unknown): void {
    const visited = new Set<TaskItem>();
    const walk = (task: TaskItem): boolean => {
      if (visited.has(task)) return true;
      visited.add(task);
      return visit(task) !== false && task.nextTasks.every(walk);
    };
    walk(this);
  }
}
