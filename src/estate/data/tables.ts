import { Logger } from '../../core/Logger.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { Tables } from '../../net/schema/tables.ts';
import { UserEstateRegionInfo } from './UserEstateRegionInfo.ts';
import { UserEstateStageInfo } from './UserEstateStageInfo.ts';
import { UserEstateUnitInfo } from './UserEstateUnitInfo.ts';
import { UserEstateUnitSkinInfo } from './UserEstateUnitSkinInfo.ts';

export type Stages = Map<number, UserEstateStageInfo>;

function stageOf(stages: Stages, id: number): UserEstateStageInfo {
  const stage = stages.get(id) ?? new UserEstateStageInfo(id);
  stages.set(id, stage);
  return stage;
}

function regionOf(stage: UserEstateStageInfo, id: number): UserEstateRegionInfo {
  let region = stage.getRegionById(id);
  if (!region) {
    region = new UserEstateRegionInfo(id, stage);
    stage.id2RegionInfoMapping.set(id, region);
    stage.regions.push(region);
  }
  return region;
}

/** The currencies and things that a row pays, currencies first. */
const rewardsOf = ({
  CompleteRewards,
  RewardItem,
}: Pick<Tables['NewChapterReward'], 'CompleteRewards' | 'RewardItem'>) =>
  [
    ...CompleteRewards.map(({ Type, Num }) => ({ Type: UniPropType.UniPropTypeProperty, ID: Type, Num })),
    ...RewardItem.map(({ ID, Num }) => ({ Type: UniPropType.UniPropTypeThing, ID, Num })),
  ].map((prop) => UniProp.fromPartial(prop));

function unitOf(row: Tables['EstateUnit'], region: UserEstateRegionInfo): UserEstateUnitInfo {
  const unit = new UserEstateUnitInfo(row.UnitId, region, region.stage);
  unit.name = row.UnitName;
  unit.nameKey = row.UnitNameKey;
  unit.unitType = row.UnitType;
  const [x, y] = row.UnitPos.trim().split('|').map(Number);
  if (y !== undefined)
    if (Number.isFinite(x) && Number.isFinite(y)) Object.assign(unit.decorateBtnPosOffset, { x, y });
    else new Logger('EstateManager').error('parse unit position offset error. unitId:', row.UnitId);
  for (const { SkinId, SkinName, SkinNameKey, LevelConfigs } of row.Skins) {
    let skin = unit.getSkin(SkinId);
    if (!skin) {
      skin = new UserEstateUnitSkinInfo(SkinId, unit, SkinName, SkinNameKey);
      unit.id2SkinMapping.set(SkinId, skin);
      unit.skins.push(skin);
    }
    skin.levelConfigs = LevelConfigs;
  }
  unit.skins.sort((a, b) => a.skinId - b.skinId);
  return unit;
}

/** The stages with their chapters, units and skins. */
export function parseEstateUnitCfg(
  units: Tables['EstateUnit'][],
  collections: Tables['SkinCollectionReward'][],
): Stages {
  const stages: Stages = new Map();
  const rewards = new Map(collections.map((row) => [row.UnitId, row]));
  for (const row of units) {
    const stage = stageOf(stages, row.StageId);
    const region = regionOf(stage, row.ChapterId);
    if (stage.getUnitById(row.UnitId)) {
      new Logger('EstateManager').error('unit exists already. unitId:', row.UnitId);
      continue;
    }
    const unit = unitOf(row, region);
    const reward = rewards.get(row.UnitId);
    if (reward) unit.rewards.push(...rewardsOf(reward));
    stage.id2UnitInfoMapping.set(row.UnitId, unit);
    stage.units.push(unit);
    region.units.push(unit);
  }
  return stages;
}

/** Adds the names of stages and chapters, and what a finished chapter pays. */
export function parseEstateChapterRewardConfig(stages: Stages, rows: Tables['NewChapterReward'][]): void {
  for (const row of rows) {
    const stage = stageOf(stages, row.StageId);
    stage.name = row.StageName;
    stage.nameKey = row.StageNameKey;
    const region = regionOf(stage, row.ChapterId);
    region.name = row.ChapterName;
    region.nameKey = row.ChapterNameKey;
    region.description = row.Description;
    region.descriptionKey = row.DescriptionKey;
    region.rewards.push(...rewardsOf(row));
  }
}
