import { errcode } from '../../src/net/schema/errcode.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import { Refusal } from '../Refusal.ts';

/** A step is reached with a total score, and pays once. */
export interface Step {
  score: number;
  rewards: Partial<UniProp>[];
}

/** The same steps, with a suit on top that hangs out to be seen. */
export const crowned = <S extends Step>(steps: readonly S[], suit: Partial<UniProp>): S[] =>
  steps.map((step, i) => (i === steps.length - 1 ? { ...step, rewards: [suit, ...step.rewards] } : step));

/** How many steps a total has reached. */
const reachedSteps = (steps: readonly Step[], total: number): number =>
  steps.filter(({ score }) => score <= total).length;

/** Marks a step as claimed, and gives what it pays. */
export function claimStep(steps: readonly Step[], claimed: number[], index: number, total: number): Step['rewards'] {
  if (claimed.includes(index)) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
  if (index >= reachedSteps(steps, total)) throw new Refusal(errcode.ERR_PASS_LEVEL_UNCOMPLETE);
  claimed.push(index);
  return steps[index]!.rewards;
}

/** What the steps pay that were reached and never claimed, for the end of an event. */
export const unclaimedRewards = (steps: readonly Step[], claimed: readonly number[], total: number): Step['rewards'] =>
  steps.slice(0, reachedSteps(steps, total)).flatMap(({ rewards }, i) => (claimed.includes(i) ? [] : rewards));
