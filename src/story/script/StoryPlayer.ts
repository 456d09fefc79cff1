import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import { platform } from '../../engine/platform.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { Roles } from '../../estate/stage/Roles.ts';
import type { RoleStateRecord } from '../roles/RoleStateRecord.ts';
import type { StoryExecuteContext } from './StoryExecuteContext.ts';
import { StoryScript } from './StoryScript.ts';

const KEY = 'RoleInfoStateStorage-_';
const CAST = [Roles.Boy, Roles.Girl, Roles.Dog];

const pathOf = (taskId: string) => `story/story-script-${taskId}`;

/** Plays the stories that follow tasks, and keeps where they leave everybody. */
export class StoryPlayer extends BaseComponent {
  static override readonly type = 'story.StoryPlayer';
  context!: StoryExecuteContext;
  isAutoPlay = false;
  autoPlayStoryId = '';
  private autoPlayed = '';

  protected onLoad(): void {
    if (this.isAutoPlay) this.autoPlay();
  }
  private async autoPlay(): Promise<void> {
    const { autoPlayStoryId: id } = this;
    if (id === this.autoPlayed || !assets.has(pathOf(id))) return;
    this.autoPlayed = id;
    const script = await this.loadStoryAsync(id);
    if (script && this.autoPlayed === id) await this.playStoryAsync(script);
  }

  /** The story of a task; null when it has none, or it can't be loaded. */
  async loadStoryAsync(taskId: string): Promise<StoryScript | null> {
    const path = pathOf(taskId);
    if (!assets.has(path)) return null;
    try {
      return (await assets.load<Prefab>(path)).build().getComponent(StoryScript);
    } catch (error) {
      this.logger.error(error);
      return null;
    }
  }

  /** Also a story that fails ends with the screen as it was before it. */
  async playStoryAsync(script: StoryScript | null): Promise<void> {
    if (!script) return;
    const { context } = this;
    try {
      await script.execute(context);
      this.save();
    } catch (error) {
      this.logger.error(error);
      await context.leave();
    }
    this.logger.info('story done');
  }

  // ---- where everybody stands

  private get key(): string | null {
    const uid = services.dataManager.userInfo?.Uid;
    return uid ? `${KEY}${uid}_${this.context.estateStageCtrl?.stageId}` : null;
  }

  private save(): void {
    const { context, key } = this;
    if (!key) return;
    const records = CAST.filter((role) => context.isRoleExists(role)).map((role): RoleStateRecord => {
      const { node, roleDirection: direction } = context.role(role);
      return { role, position: { x: node.x, y: node.y, z: 0 }, direction, active: node.active };
    });
    platform.storage.set(key, JSON.stringify(records));
  }
  private kept(key: string): readonly RoleStateRecord[] {
    try {
      const records: unknown = JSON.parse(platform.storage.get(key) || '[]');
      return Array.isArray(records) ? records : [];
    } catch (error) {
      this.logger.error(error);
      return [];
    }
  }

  /** Puts everybody where the last story of this stage left them, or where the stage has them at first. */
  restoreRoleState(): void {
    const { context, key } = this;
    for (const role of CAST) if (context.isRoleExists(role)) context.role(role).node.active = false;
    if (!key || services.dataManager.isGuide) return;
    const records = this.kept(key);
    if (records.length > 1) {
      for (const { role, position, direction, active } of records)
        if (CAST.includes(role)) this.place(role, position, direction, active || role !== Roles.Boy);
      return;
    }
    for (const { role, direction, positionPlaceHolder } of context.estateStageCtrl!.roleInitialConfigs)
      this.place(role, positionPlaceHolder.placeHolderPos, direction, true);
    this.save();
  }
  private place(
    role: Roles,
    { x, y }: { x: number; y: number },
    direction: RoleStateRecord['direction'],
    isShown: boolean,
  ): void {
    const person = this.context.role(role);
    person.node.active = isShown;
    person.roleDirection = direction;
    Object.assign(person.node, { x, y });
    person.node.setSiblingIndexToFirst();
  }
}
