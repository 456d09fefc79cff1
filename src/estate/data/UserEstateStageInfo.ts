import { tableText } from '../../core/tables/tableText.ts';
import { TaskStatus } from './TaskItem.ts';
import type { UserEstateRegionInfo } from './UserEstateRegionInfo.ts';
import type { UserEstateUnitInfo } from './UserEstateUnitInfo.ts';

/** One stage of the estate with its chapters, which are called regions, and its units. */
export class UserEstateStageInfo {
  name = '';
  nameKey = '';
  readonly units: UserEstateUnitInfo[] = [];
  readonly regions: UserEstateRegionInfo[] = [];
  readonly id2UnitInfoMapping = new Map<string, UserEstateUnitInfo>();
  readonly id2RegionInfoMapping = new Map<number, UserEstateRegionInfo>();

  constructor(readonly stageId: number) {}

  get stageName(): string | undefined {
    return tableText(this.nameKey, this.name);
  }
  getUnitById(unitId: string): UserEstateUnitInfo | undefined {
    return this.id2UnitInfoMapping.get(unitId);
  }
  getRegionById(regionId: number): UserEstateRegionInfo | undefined {
    return this.id2RegionInfoMapping.get(regionId);
  }

  get maxRegionId(): number {
    return Math.max(1, ...this.regions.map(({ regionId }) => regionId));
  }
  /** the first chapter with something to build, or the last */
  get curRegionId(): number {
    const isOpen = (unit: UserEstateUnitInfo) => unit.tasks.some((task) => task.taskStatus === TaskStatus.Unlocked);
    return this.regions.find(({ units }) => units.some(isOpen))?.regionId ?? this.maxRegionId;
  }
}
