import { tableText } from '../../core/tables/tableText.ts';
import type { UnitLevelItem } from '../../net/schema/gen/config.ts';
import type { UserEstateUnitInfo } from './UserEstateUnitInfo.ts';

/** One look of a unit; 1 is the one that it is built in. */
export class UserEstateUnitSkinInfo {
  levelConfigs: readonly UnitLevelItem[] = [];
  /** 0 while the player doesn't have it */
  curLevel = 0;

  constructor(
    readonly skinId: number,
    readonly unit: UserEstateUnitInfo,
    private readonly name: string,
    private readonly nameKey: string,
  ) {}

  get skinName(): string | undefined {
    return tableText(this.nameKey, this.name);
  }
  get maxLevel(): number {
    return Math.max(0, ...this.levelConfigs.map(({ Level }) => Level));
  }
  get isCurMaxLevel(): boolean {
    return this.curLevel >= this.maxLevel;
  }
  get nextLevel(): number {
    return this.isCurMaxLevel ? -1 : this.curLevel + 1;
  }
  getLevelInfo(level: number): UnitLevelItem | null {
    return this.levelConfigs.find(({ Level }) => Level === level) ?? null;
  }
  /** the stars of this level and all below */
  getLevelTotalRewardStar(level: number): number {
    return this.levelConfigs.reduce((sum, { Level, RewardStar }) => (Level <= level ? sum + RewardStar : sum), 0);
  }
  /** The stars that building up to a level still brings: those of the levels that stand already were paid. */
  getStarsTo(level: number): number {
    return this.getLevelTotalRewardStar(level) - this.getLevelTotalRewardStar(this.curLevel);
  }
}
