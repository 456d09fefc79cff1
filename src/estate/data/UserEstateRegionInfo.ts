import { tableText } from '../../core/tables/tableText.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { UserEstateStageInfo } from './UserEstateStageInfo.ts';
import type { UserEstateUnitInfo } from './UserEstateUnitInfo.ts';

/** One chapter of a stage. */
export class UserEstateRegionInfo {
  name = '';
  nameKey = '';
  description = '';
  descriptionKey = '';
  readonly units: UserEstateUnitInfo[] = [];
  /** for having built all of it */
  readonly rewards: UniProp[] = [];
  isRewardClaimed = false;
  /** it was asked for and isn't answered */
  isClaiming = false;

  constructor(
    readonly regionId: number,
    readonly stage: UserEstateStageInfo,
  ) {}

  get regionName(): string | undefined {
    return tableText(this.nameKey, this.name);
  }
  get regionDesc(): string | undefined {
    return tableText(this.descriptionKey, this.description);
  }

  get regionGotStars(): number {
    const skins = this.units.flatMap((unit) => unit.skins);
    return skins.reduce((sum, skin) => sum + skin.getLevelTotalRewardStar(skin.curLevel), 0);
  }
  get isCurrentChapter(): boolean {
    return this.stage.curRegionId === this.regionId;
  }
  get totalUnitNum(): number {
    return this.units.length;
  }
  get obtainedUnitNum(): number {
    return this.units.filter((unit) => unit.obtainedSkinNum > 0).length;
  }
}
