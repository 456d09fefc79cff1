/*
 * Handles the request to build a task of the estate: it checks what the task requires, takes its
 * cost, puts on what it unlocks, pays the rewards and moves the player on to where the next work
 * is. All progress lives in the account, where the list of completed task ids decides both what is
 * built and what is open. A task is built at most once, while the reply is put together anew for
 * each request. The last build is remembered with its rewards, so that a repeated request can be
 * answered alike.
 */
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import type { Call, Rules } from '../Call.ts';
import { EstateUnit, TaskV2 } from '../content/estate/estate.ts';
import { currency } from '../content/rewards.ts';
import { sendLetters } from '../mail/letters.ts';
import { Refusal } from '../Refusal.ts';
import { countStars } from '../social/regions.ts';
import { allTotals, pay } from '../wallet/pay.ts';
import { amount, change } from '../wallet/wallet.ts';
import { levelRow, wear } from './units.ts';

type Task = (typeof TaskV2)[number];

const isBuilt = ({ estate }: Account, id: string) => estate.CompletedTaskIds.includes(Number(id));
/**
 * Ids of several earlier tasks are joined by `|`, and all of them must be built: `12|15` waits for
 * both. A task without any is free to start.
 */
const follows = (account: Account, { PreTaskId }: Task) =>
  !PreTaskId || PreTaskId.split('|').every((id) => isBuilt(account, id));
const hasStars = (account: Account, { RequiredStars = 0 }: Task) => amount(account, PropertyType.Star) >= RequiredStars;
const isOpen = (account: Account, task: Task) =>
  !isBuilt(account, task.TaskId!) && follows(account, task) && hasStars(account, task);

/**
 * An unlock whose level has no row, or whose row gives no stars, counts as 0, so stars of 2, none
 * and 3 add up to 5.
 */
const starsOf = ({ TaskUnlock = [] }: Task) =>
  TaskUnlock.map(
    ({ UnlockUnitId, UnlockSkinId, UnlockSkinLevel }) =>
      levelRow(UnlockUnitId!, UnlockSkinId!, UnlockSkinLevel!)?.RewardStar ?? 0,
  ).reduce((sum, own) => sum + own, 0);
/** What a task pays: its gold, and the stars of what it builds. */
const rewardsOf = (task: Task) => [...(task.Props ?? []), currency(PropertyType.Star, starsOf(task))];

/** The player is in the highest stage with something to build, in the first chapter there that has it. */
function moveOn(account: Account) {
  const open = TaskV2.filter((task) => isOpen(account, task)).map(({ TaskUnlock }) =>
    EstateUnit.find(({ UnitId }) => UnitId === TaskUnlock![0]!.UnlockUnitId),
  );
  // With nothing open the player stays put; the maximum of an empty list would be -Infinity.
  if (!open.length) return;
  account.estate.CurStageId = Math.max(...open.map((unit) => unit!.StageId!));
  // If chapter 3 of stage 1 and chapters 1 and 2 of stage 2 have open tasks, the player lands in
  // stage 2, chapter 1.
  const there = open.filter((unit) => unit!.StageId === account.estate.CurStageId);
  account.estate.ChapterId = Math.min(...there.map((unit) => unit!.ChapterId!));
}

function build(call: Call, task: Task) {
  const { account } = call;
  // Both refusals come before the first change to the account, so a refused task costs nothing.
  if (!follows(account, task)) throw new Refusal(errcode.ERR_PRETASK_NOT_COMPLETED);
  if (!hasStars(account, task)) throw new Refusal(errcode.ERR_STAR_COUNT_NOT_ENOUGH);
  change(account, PropertyType.Crystal, -task.CostNum!);
  for (const { UnlockUnitId, UnlockSkinId, UnlockSkinLevel } of task.TaskUnlock!)
    wear(account, UnlockUnitId!, UnlockSkinId!, UnlockSkinLevel!);
  account.lastBuild = { task: task.TaskId!, rewards: pay(account, rewardsOf(task)).RewardProps };
  countStars(call, starsOf(task));
  // This has to precede `moveOn`, which reads the list: otherwise the finished task could still
  // count as open and those that wait for it would not.
  account.estate.CompletedTaskIds.push(Number(task.TaskId));
  moveOn(account);
}

export const buildRules: Rules = {
  [CMD.CMD_DO_ESTATE_TASK_REQ](call, { TaskId }) {
    const { account, now, push } = call;
    const task = TaskV2.find((row) => row.TaskId === TaskId);
    if (!task) throw new Refusal(errcode.ERR_TASK_CONFIG_NOT_FOUND);
    // a client that missed the reply asks again, and learns of the same rewards
    if (!isBuilt(account, TaskId)) build(call, task);
    if (sendLetters(account, now)) push(CMD.CMD_MAIL_NOTIFY, {});
    const { lastBuild, estate } = account;
    // Only the latest build is remembered; for an earlier task the rewards are worked out again
    // from its content.
    const RewardProps = lastBuild?.task === TaskId ? lastBuild.rewards : rewardsOf(task);
    const CurrProps = allTotals(account, RewardProps);
    return { Success: true, UnlockStageId: estate.CurStageId, ChapterId: estate.ChapterId, RewardProps, CurrProps };
  },
};
