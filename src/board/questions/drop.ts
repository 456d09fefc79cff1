/*
 * Answers what may happen to a thing that is touched, dragged, dropped on a cell or put in the
 * bag. These functions only decide; carrying out the result is left to the caller.
 */
import { services } from '../../core/services.ts';
import { THING_STATUS } from '../../net/schema/configEnums.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import type { GridData } from '../GridData.ts';
import type { Thing } from '../Thing.ts';
import { findThingAttr } from './kinds.ts';

/** What a thing does where it is dropped. */
export type Drop = 'back' | 'move' | 'merge' | 'fill' | 'split' | 'charge' | 'copy' | 'clock' | 'expel';

/** Decides by the first test that holds. */
export function decideDrop(dragged: Thing, cell: GridData): Drop {
  const { canMerge, canSplit, canCharge, canCopy, canReduceCdByWatch } = services.dataManager;
  const target = cell.thing;
  // This goes first because the thing's own cell may still hold it, and it would then be tested
  // against itself. A cell with a gift is refused here even if it has no thing.
  if (cell.index === dragged.gridIndex || cell.giftID || target?.isUsing) return 'back';
  if (!target) return 'move';
  if (canMerge(dragged, target)) return 'merge';
  if (canFill(dragged, target)) return 'fill';
  if (canSplit(dragged, target)) return 'split';
  if (canCharge(dragged, target)) return 'charge';
  if (canCopy(dragged, target)) return 'copy';
  if (canReduceCdByWatch(dragged, target)) return 'clock';
  // A locked target can still take part in the actions above, but it is not pushed away.
  return target.isLocked ? 'back' : 'expel';
}

/** Whether a fillable producer needs a thing next. */
export function canFill(source: Thing, target: Thing): boolean {
  if (!target.attr.canFill) return false;
  if (!target.fillChanger) {
    services.thingManager.logger.error('fillChanger not exist! gridID: ', target.gridIndex, ' thingID:', target.id);
    return false;
  }
  // Order matters: if 5 and 7 are needed and 5 was given, only 7 fits. Once all are given, next is
  // undefined and no id matches.
  return target.fillChanger.next === source.id;
}

/** Whether two things of a kind are as high as they get. */
export const isAtTop = (dragged: Thing, target: Thing): boolean =>
  dragged.id === target.id && !findThingAttr(dragged.attr.category, dragged.attr.level + 1);

/** Whether a touch may lift a thing. */
export function canLift(thing: Thing): boolean {
  const isLiftable =
    thing.status === THING_STATUS.THING_STATUS_NORMAL || thing.status === THING_STATUS.THING_STATUS_BUBBLE;
  return thing.isOnBoard && isLiftable && !thing.isUsing && !!thing.board?.thingsOnBoard.includes(thing);
}

export const isBagFull = (): boolean =>
  services.dataManager.thingsInBag.length >= services.dataManager.gridsInBag.length;

export function _canPutInBag(thing: Thing): boolean {
  // A cool-down keeps a thing out of the bag only if its kind has lock set; speeding up does so
  // for any kind.
  const isRunning = (thing.attr.lock && thing.cd > 0) || thing.isSpeedingUp;
  return thing.boardID === BOARD_ID.MAIN && !thing.isBubble && !isRunning && !isBagFull();
}
