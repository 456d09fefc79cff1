import { EVT } from '../core/EVT.ts';
import { Logger } from '../core/Logger.ts';
import { services } from '../core/services.ts';
import { isRefused } from '../net/NetworkAgent.ts';
import type {
  CheckNewChapterRewardStatusRsp,
  CheckSkinCollectionRewardStatusRsp,
  DoEstateTaskRsp,
  SetEstateSkinRsp,
  UpdateUnitSkinRsp,
} from '../net/schema/gen/gamesrv.ts';
import { type TaskItem, TaskStatus } from './data/TaskItem.ts';
import type { Stages } from './data/tables.ts';
import type { UserEstateUnitSkinInfo } from './data/UserEstateUnitSkinInfo.ts';
import { EstateModule } from './EstateModule.ts';

const logger = () => new Logger('EstateManager');

const isPaid = ({ Num }: { Num: number }) => Num > 0;

export async function requestBuild({ taskId, taskStatus, taskDef }: TaskItem): Promise<DoEstateTaskRsp | null> {
  if (taskStatus !== TaskStatus.Unlocked) {
    logger().info('task status is not unlocked -> ', taskId);
    return null;
  }
  logger().info('request build -> ', taskId);
  const reply = await EstateModule.Instance.sendDoTaskReq(taskId);
  if (!reply?.Success) return reply;
  for (const { UnlockUnitId, UnlockSkinId, UnlockSkinLevel } of taskDef!.TaskUnlock) {
    const unit = services.estateManager.getUnitStateById(UnlockUnitId);
    if (!unit) continue;
    unit.curSkinId = UnlockSkinId;
    if (unit.curSkin) unit.curSkin.curLevel = UnlockSkinLevel;
  }
  return { ...reply, RewardProps: reply.RewardProps.filter(isPaid) };
}

export async function requestUpdateUnitSkin({ unit, skinId }: UserEstateUnitSkinInfo): Promise<UpdateUnitSkinRsp> {
  const reply = await EstateModule.Instance.sendUpdateUnitSkinReq(unit.unitId, skinId, unit.stage.stageId);
  logger().info('rsp', reply);
  if (!reply) throw new Error('no reply to the upgrade of a skin');
  if (!reply.Success) return reply;
  unit.curSkinId = reply.UpdateSkinId;
  if (unit.curSkin) unit.curSkin.curLevel = reply.UpdateSkinLvl;
  return { ...reply, Reward: reply.Reward.filter(isPaid) };
}

export async function requestSetEstateSkin({ unit, skinId }: UserEstateUnitSkinInfo): Promise<SetEstateSkinRsp> {
  const former = unit.curSkinId;
  unit.curSkinId = skinId;
  const reply = await EstateModule.Instance.sendSetEstateSkinReq(skinId, unit.unitId);
  logger().info('rsp', reply);
  // the player may have chosen another one meanwhile
  if (unit.curSkinId === skinId) unit.curSkinId = !reply || isRefused(reply) ? former : reply.SkinId;
  if (!reply) throw new Error('no reply to the wearing of a skin');
  return reply;
}

/** Marks the chapters whose reward was taken. */
export function takeRegionRewardInfo(stages: Stages, reply: CheckNewChapterRewardStatusRsp): void {
  if (isRefused(reply)) {
    logger().error('request region reward info fail. rsp:', reply);
    return;
  }
  for (const [stageId, stage] of stages)
    for (const regionId of reply.ChapterInfo[stageId]?.ChapterId ?? []) {
      const region = stage.getRegionById(regionId);
      if (region) region.isRewardClaimed = true;
    }
  services.eventMgr.emit(EVT.ASSEMBLY_REWARD_CHANGED);
}

/** Marks the units for whose whole collection of skins the reward was taken. */
export function takeUnitSkinRewardInfo(stages: Stages, reply: CheckSkinCollectionRewardStatusRsp): void {
  if (isRefused(reply)) {
    logger().error('request unit skin reward info fail. rsp:', reply);
    return;
  }
  if (!reply.CompleteUnit.length) return;
  for (const stage of stages.values())
    for (const unitId of reply.CompleteUnit) {
      const unit = stage.getUnitById(unitId);
      if (unit) unit.isRewardClaimed = true;
    }
  services.eventMgr.emit(EVT.ASSEMBLY_REWARD_CHANGED);
}
