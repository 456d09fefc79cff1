import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { EventNames } from '../../core/events/EventNames.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { AnimationState } from '../../engine/motion/AnimationState.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { type TaskItem, TaskStatus } from '../data/TaskItem.ts';
import type { UserEstateUnitInfo } from '../data/UserEstateUnitInfo.ts';

const IN = 'anim_taskbubble_001_in';
const IDLE = 'anim_taskbubble_002_idle';
const OUT = 'anim_taskbubble_003_out';
const CHAPTER_TASK = '000';

/** Stands over a unit that can be built, with the cheapest task there. */
export class TaskBubble extends BaseComponent {
  static override readonly type = 'estate.TaskBubble';
  lbChapterTask!: Sprite;
  lbPlainTask!: Sprite;
  lbNum!: Label;
  lbTitle!: Label;
  spIcon!: Sprite;
  spRedDot!: Sprite;
  anim!: Animation;
  private _data: UserEstateUnitInfo | null = null;
  /** the one that it offers */
  task: TaskItem | null = null;
  private playing: AnimationState | null = null;
  private requests = 0;

  protected onLoad(): void {
    this.onEvent(EVT.PROPERTY_UPDATED, (type) => {
      if (type === PropertyType.Crystal) this.refreshRedDot();
    });
    this.node.on('click', this.clicked, this);
  }

  get data(): UserEstateUnitInfo | null {
    return this._data;
  }
  set data(unit: UserEstateUnitInfo) {
    this._data = unit;
    const [task] = unit
      .getTasks(({ taskStatus }) => taskStatus === TaskStatus.Unlocked)
      .sort((a, b) => a.taskDef!.CostNum - b.taskDef!.CostNum);
    this.task = task ?? null;
    if (!task) return;
    this.lbTitle.text = task.taskName ?? '';
    this.text = `x${task.taskDef!.CostNum}`;
    const isChapterTask = task.taskId.endsWith(CHAPTER_TASK);
    this.lbChapterTask.node.active = isChapterTask;
    this.lbPlainTask.node.active = !isChapterTask;
    this.refreshRedDot();
  }
  get text(): string {
    return this.lbNum.text;
  }
  set text(text: string) {
    this.lbNum.text = text;
  }
  private refreshRedDot(): void {
    this.spRedDot.node.active = (this.task?.taskDef?.CostNum ?? 0) <= services.dataManager.property.crystal;
  }

  private clicked(): void {
    playSound(AudioName.BUTTON_CLICK);
    this.dispatchCustomEvent(EventNames.EVENT_ESTATE_TASK_BUBBLE_CLICKED, this);
    AutoGenReportManger.genUserTrackReport(
      PAGE_TYPE.PAGE_TYPE_120,
      USER_ACTION_TYPE.USER_ACTION_TYPE_200,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
    );
  }

  /** Pops up and then floats, unless something else was asked for meanwhile. */
  async playAppearAsync(): Promise<void> {
    const request = ++this.requests;
    await this.begin(IN)?.playAsync();
    if (request !== this.requests) return;
    const idle = this.begin(IDLE);
    if (idle) idle.repeatCount = Number.POSITIVE_INFINITY;
    idle?.play();
  }
  async playDisappearAsync(): Promise<void> {
    this.requests++;
    await this.begin(OUT)?.playAsync();
  }
  private begin(name: string): AnimationState | null {
    this.playing?.stop();
    this.playing = this.anim.getState(name);
    return this.playing;
  }
}
