import { services } from '../../core/services.ts';
import { tableText } from '../../core/tables/tableText.ts';
import type { Point } from '../../engine/math.ts';
import { EstateUnitType } from '../../net/schema/configEnums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { type TaskItem, TaskStatus } from './TaskItem.ts';
import type { UserEstateRegionInfo } from './UserEstateRegionInfo.ts';
import type { UserEstateStageInfo } from './UserEstateStageInfo.ts';
import type { UserEstateUnitSkinInfo } from './UserEstateUnitSkinInfo.ts';

/** One place of the estate that is built, and what the player made of it. */
export class UserEstateUnitInfo {
  name = '';
  nameKey = '';
  unitType = EstateUnitType.None;
  /** in the order of their ids */
  readonly skins: UserEstateUnitSkinInfo[] = [];
  readonly id2SkinMapping = new Map<number, UserEstateUnitSkinInfo>();
  /** those whose first unlock is this unit, in the order of the graph */
  readonly tasks: TaskItem[] = [];
  /** for having all skins */
  readonly rewards: UniProp[] = [];
  isRewardClaimed = false;
  /** it was asked for and isn't answered */
  isClaiming = false;
  /** the skin that it wears; 0 until it is built */
  curSkinId = 0;
  /** from the unit's place to its decorate bubble */
  readonly decorateBtnPosOffset: Point = { x: 0, y: 0 };

  constructor(
    readonly unitId: string,
    readonly region: UserEstateRegionInfo,
    readonly stage: UserEstateStageInfo,
  ) {}

  get unitName(): string | undefined {
    return tableText(this.nameKey, this.name);
  }
  getSkin(skinId: number): UserEstateUnitSkinInfo | undefined {
    return this.id2SkinMapping.get(skinId);
  }
  get curSkin(): UserEstateUnitSkinInfo | undefined {
    return this.getSkin(this.curSkinId);
  }
  get obtainedSkinNum(): number {
    return this.skins.filter(({ curLevel }) => curLevel > 0).length;
  }

  get firstTask(): TaskItem | undefined {
    return this.getTaskForSkinLevel(1, 1);
  }
  getTaskForSkinLevel(skinId: number, level: number): TaskItem | undefined {
    return this.tasks.find(({ taskDef }) => {
      const unlock = taskDef?.TaskUnlock[0];
      return unlock?.UnlockSkinId === skinId && unlock.UnlockSkinLevel === level;
    });
  }
  getTask(isWanted: (task: TaskItem) => boolean): TaskItem | null {
    return this.tasks.find(isWanted) ?? null;
  }
  getTasks(isWanted: (task: TaskItem) => boolean, list: TaskItem[] = []): TaskItem[] {
    list.push(...this.tasks.filter(isWanted));
    return list;
  }

  /** the skins whose next level is bought instead of built */
  private get upgradableSkins(): UserEstateUnitSkinInfo[] {
    return this.skins.filter((skin) => !skin.isCurMaxLevel && !this.getTaskForSkinLevel(skin.skinId, skin.nextLevel));
  }
  get canShowUpgradeButton(): boolean {
    if (this.unitType !== EstateUnitType.Upgrade) return false;
    return this.tasks.some((task) => task.taskStatus === TaskStatus.Completed) && this.upgradableSkins.length > 0;
  }
  get canAffordUpgradeAny(): boolean {
    const { property } = services.dataManager;
    return this.upgradableSkins.some((skin) => {
      const next = skin.getLevelInfo(skin.nextLevel);
      return !!next && property.isPropertyAvailable(next.PriceType, next.PriceNum);
    });
  }
}
