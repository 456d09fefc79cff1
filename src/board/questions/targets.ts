import { ITEM_USAGE, THING_STATUS } from '../../net/schema/configEnums.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import { boardFor } from '../BoardData.ts';
import { PROD_TYPE } from '../producer/PROD_TYPE.ts';
import type { Thing } from '../Thing.ts';
import { findItemAttr, findMergeResult } from './kinds.ts';

/** Whether a thing has something to wait for, which can be sped up. */
export function isCD(thing: Thing | null | undefined): boolean {
  if (!thing) return false;
  const { prod, attr, cd } = thing;
  if (prod?.isValid(PROD_TYPE.ACTIVE) || (prod?.isValid(PROD_TYPE.PASSIVE) && attr.cd > 0)) return true;
  return attr.lock && cd > 0;
}

export function canMerge(dragged: Thing, target: Thing): boolean {
  const { attr } = dragged;
  if (attr.id !== target.attr.id || attr.isSilk(false)) return false;
  const unspent = findItemAttr(attr.id)?.find(ITEM_USAGE.ITEM_USAGE_ACC_SINGLE)?.param ?? 0;
  const ready = [dragged, target].every(
    ({ accSecLeft, status, cd, isSpeedingUp }) =>
      accSecLeft === unspent &&
      status !== THING_STATUS.THING_STATUS_LOCKED_2 &&
      status !== THING_STATUS.THING_STATUS_BUBBLE &&
      !(attr.lock && cd > 0) &&
      !isSpeedingUp,
  );
  return ready && !!findMergeResult(attr);
}

/** Whether a tool may act on a thing: an effect's first use names the limits. */
function canUse(tool: Thing, effect: ITEM_USAGE, target: Thing, test: (param: number) => boolean): boolean {
  const use = findItemAttr(tool.id)?.use[0];
  return (
    !!use && tool.itemType === effect && target.isNormal && !use.limit.includes(target.attr.category) && test(use.param)
  );
}
export const canSplit = (tool: Thing, target: Thing): boolean =>
  canUse(tool, ITEM_USAGE.ITEM_USAGE_SPLIT, target, (top) => target.attr.level > 1 && target.attr.level <= top);
export const canCharge = (tool: Thing, target: Thing): boolean =>
  canUse(tool, ITEM_USAGE.ITEM_USAGE_CHARGE, target, () => target.attr.produce);
export const canCopy = (tool: Thing, target: Thing): boolean =>
  canUse(tool, ITEM_USAGE.ITEM_USAGE_COPY_THING, target, (top) => target.attr.level <= top);
export const canReduceCdByWatch = (tool: Thing, target: Thing): boolean =>
  canUse(tool, ITEM_USAGE.ITEM_USAGE_ACC_SINGLE, target, () => target.isEmptyOf(PROD_TYPE.PASSIVE));

/** Whether a silk bag may start its timer: one at a time. */
export function canUnlockPack(boardId: BOARD_ID): boolean {
  const board = boardFor('canUnlockPack', boardId);
  return !!board && !board.gridsOnBoard.some(({ thing }) => thing?.attr.isSilk() && thing.cd !== 0);
}
