import { expect, test } from 'vitest';
import { TaskV2 } from '../../server/content/estate/estate.ts';
import { opensAt } from '../../server/content/opensAt.ts';
import { Order } from '../../server/content/orders/Order.ts';
import { Starawardv2 } from '../../server/content/orders/Starawardv2.ts';
import { seededRandom } from '../../server/random.ts';
import { startGame, type TestGame } from '../app/testing/startGame.ts';
import { pictureAt } from '../engine/assets/pictures.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { i18n } from '../ui/i18n/i18n.ts';
import type { TaskItem } from './data/TaskItem.ts';
import { chapterPicture, unitPicture } from './pictures.ts';
import { stages as drawn } from './stages.gen.ts';
import { build } from './testing/build.ts';

async function startEstate(): Promise<TestGame> {
  const game = await startGame();
  await game.estateManager.waitDataReady();
  return game;
}

test('everything that the tables name is drawn, and named in both languages', async () => {
  const { estateManager } = await startEstate();
  const missing: string[] = [];
  for (const language of ['zh', 'en']) {
    i18n.init(language);
    for (const stage of estateManager.id2StageInfoMapping.values()) {
      if (!stage.stageName) missing.push(`${language} stage ${stage.stageId}`);
      for (const { regionId, regionName, regionDesc } of stage.regions) {
        const picture = pictureAt(chapterPicture({ stage, regionId }));
        if (!regionName || !regionDesc || !picture) missing.push(`${language} chapter ${stage.stageId}-${regionId}`);
      }
      for (const { unitId, unitName, skins } of stage.units) {
        if (!unitName) missing.push(`${language} ${unitId}`);
        for (const { skinId, skinName, levelConfigs } of skins) {
          if (!skinName) missing.push(`${language} ${unitId} ${skinId}`);
          for (const { Level } of levelConfigs)
            if (!pictureAt(unitPicture(stage.stageId, unitId, skinId, Level)))
              missing.push(`picture ${unitId}_${skinId}_${Level}`);
        }
      }
    }
    missing.push(...estateManager.getAllTasks().flatMap((task) => (task.taskName ? [] : `${language} ${task.taskId}`)));
  }
  expect(missing).toEqual([]);
  const units = [...estateManager.id2StageInfoMapping.values()].map((stage) => stage.units.map((unit) => unit.unitId));
  expect(units).toEqual(drawn.map((stage) => Object.keys(stage.units)));
});

test('chapters come one after another, and each ends with the one task of its last unit', async () => {
  const { estateManager } = await startEstate();
  const after = (task: TaskItem) => {
    const found = new Set<TaskItem>();
    task.walkThroughDown((next) => found.add(next));
    return found;
  };
  let last = estateManager.firstTask!;
  for (const { regions } of estateManager.id2StageInfoMapping.values()) {
    expect(regions.map(({ regionId }) => regionId)).toEqual(regions.map((_, i) => i + 1));
    for (const { units } of regions) {
      const tasks = units.flatMap((unit) => unit.tasks);
      const follow = after(last);
      expect(tasks.filter((task) => !follow.has(task))).toEqual([]);
      const ends = units.at(-1)!.tasks;
      expect(ends).toHaveLength(1);
      last = ends[0]!;
      expect(tasks.filter((task) => !after(task).has(last))).toEqual([]);
    }
  }
});

test('the first builds teach the game, and skins are bought once', async () => {
  const { estateManager } = await startEstate();
  const [first, second] = TaskV2 as [(typeof TaskV2)[number], (typeof TaskV2)[number]];
  const fountain = estateManager.firstTask!;
  const unit = estateManager.getUnitStateById('fountain')!;
  expect([fountain.taskId, first.CostNum, unit.skins.length, unit.firstTask]).toEqual([first.TaskId, 0, 1, fountain]);
  expect(fountain.nextTaskIds).toEqual([second.TaskId]);
  expect(second.RequiredStars).toBeLessThanOrEqual(1);
  const crystals = Order.slice(0, 2).map(({ Rewards }) => Rewards!.find(({ ID }) => ID === PropertyType.Crystal)!.Num!);
  expect(second.CostNum).toBeLessThanOrEqual(crystals[0]! + crystals[1]!);
  expect(Starawardv2[0]!.StarStage).toBe(3);
  expect(TaskV2.filter(({ Props }) => !Props?.some(({ ID }) => ID === PropertyType.Gold))).toEqual([]);

  const units = [...estateManager.id2StageInfoMapping.values()].flatMap((stage) => stage.units);
  expect(Math.max(...units.map(({ skins }) => skins.length))).toBe(3);
  const bought = units.flatMap(({ skins }) => skins.slice(1));
  const wrong = bought.filter(({ levelConfigs: [row, ...more] }) => {
    const isPriced = row!.PriceNum > 0 && [PropertyType.Gold, PropertyType.Diamond].includes(row!.PriceType);
    return !isPriced || more.length > 0;
  });
  expect(wrong).toEqual([]);
  const stars = units.flatMap(({ skins }) => skins).reduce((sum, skin) => sum + skin.getLevelTotalRewardStar(9), 0);
  expect(Math.abs(stars - 200)).toBeLessThan(10);
  expect(Starawardv2.at(-1)!.StarStage).toBeLessThanOrEqual(stars);
});

test.each([1, 2, 3])('in whatever order one builds, all three stages get done (seed %i)', async (seed) => {
  const game = await startEstate();
  const { estateManager, account, dataManager } = game;
  account.wallet[PropertyType.Crystal] = 100_000;
  const random = seededRandom(seed);
  const chapters: string[] = [];
  const stars: number[] = [];
  for (let open = estateManager.tasks.unlockedTasks; open.length; open = estateManager.tasks.unlockedTasks) {
    const task = open[Math.floor(random() * open.length)]!;
    if (estateManager.isCompleteCurUnit(task.taskId))
      chapters.push(`${estateManager.curStageId}-${estateManager.curChapterID}`);
    stars.push(await build(game, task));
  }
  expect(stars.slice(0, 2)).toEqual([1, 2]);
  let sum = 0;
  const sums = stars.map((own) => (sum += own));
  const opening = Object.values(opensAt).map((needed) => sums.findIndex((there) => there >= needed));
  expect(opening).toEqual([...new Set(opening)]);
  expect(estateManager.tasks.completedTasks).toHaveLength(TaskV2.length);
  expect(chapters).toEqual(['1-1', '1-2', '1-3', '2-1', '2-2', '3-1']);
  expect(dataManager.property.star).toBe(account.wallet[PropertyType.Star]);
  expect(account.estate).toMatchObject({ CurStageId: 3, ChapterId: 1 });
});
