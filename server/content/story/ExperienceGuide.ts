import type { Rows } from '../Rows.ts';

enum Hint {
  merge = 1,
  produce = 2,
  estate_one = 4,
  gift = 5,
  order = 6,
  estate = 7,
  task_in_order = 10,
}
const BOARD = 1;
const ESTATE = 2;
/** more stars than anybody has */
const EVER = 1_000_000;
/** the stars of somebody who hands in orders and goes home alone */
const LEARNED = 60;
const OFF = -1;

/**
 * What a player who does nothing is shown. Others come in between by the interval; what may be the only thing to do has
 * none, or it would never come back. Nor has an order that can be handed in: the next hint would merge what it needs away.
 */
const hint = (GuideID: Hint, Name: string, TriggerScene: number, Interval: number, bands: [number, number][]) => ({
  GuideID,
  Name,
  TriggerScene,
  Interval,
  GuideInfo: bands.map(([StarRequire, Priority]) => ({ StarRequire, Priority })),
});
const untilLearned = (priority: number): [number, number][] => [
  [LEARNED, priority],
  [EVER, OFF],
];

export const ExperienceGuide: Rows<'ExperienceGuide'> = [
  hint(Hint.order, '提交订单', BOARD, 0, untilLearned(1)),
  hint(Hint.task_in_order, '没有订单时去建造', BOARD, 1, [[EVER, 2]]),
  hint(Hint.gift, '领取礼物', BOARD, 3, untilLearned(3)),
  hint(Hint.estate_one, '去建造', BOARD, 4, untilLearned(4)),
  hint(Hint.merge, '合成', BOARD, 0, [[EVER, 5]]),
  hint(Hint.produce, '点击发射器', BOARD, 0, [[EVER, 6]]),
  hint(Hint.estate, '庄园', ESTATE, 0, [[EVER, 7]]),
];
