import { canLift } from '../../board/questions/drop.ts';
import { services } from '../../core/services.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { LAST_STEP, StepType } from './GuideStep.ts';

const { E_MERGE } = StepType;

/** The lowest step on the board that can be done as things and orders stand; the last one when there is none. */
export function possibleStep(): number {
  const steps = Array.from({ length: LAST_STEP - 1 }, (_, i) => i + 1);
  return steps.find(isPossible) ?? LAST_STEP;
}

function isPossible(step: number): boolean {
  const { dataManager } = services;
  const { stepType, fromGridIndex, toGridIndex } = dataManager.guideStep[step]!;
  const grids = dataManager.getBoardDataByID(BOARD_ID.MAIN)?.gridsOnBoard;
  const [from, to] = [fromGridIndex, toGridIndex].map((cell) => grids?.[cell]?.thing);
  if (stepType === E_MERGE) return !!from && !!to && canLift(from) && dataManager.canMerge(from, to);
  if (stepType === StepType.E_PRODUCE) {
    // later that cell is free again, but what the product is merged with has gone
    const next = dataManager.guideStep.find(({ curStep, ...later }) => curStep > step && later.stepType === E_MERGE);
    return !!from?.prod && from.isNormal && !to && !!grids?.[next!.toGridIndex]?.thing?.isLock1;
  }
  // both orders are handed in alike: it is the first one while the merges for the second are still to come
  return hasReadyOrder() && (step === LAST_STEP - 1 || isPossible(step + 1));
}

/** Cards may not have counted the things of a new board yet. */
function hasReadyOrder(): boolean {
  const { dataManager, moduleManager } = services;
  const things = dataManager.getBoardDataByID(BOARD_ID.MAIN)?.thingsOnBoard ?? [];
  const has = (kind: number) => things.filter(({ id, isNormal }) => id === kind && isNormal).length;
  return moduleManager.orderModule.orders.some(({ orderAttr }) =>
    orderAttr?.orders.every(({ id, count }) => has(id) >= count),
  );
}
