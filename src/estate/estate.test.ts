import { expect, test } from 'vitest';
import { GameServer } from '../../server/GameServer.ts';
import { startGame } from '../app/testing/startGame.ts';
import { World } from '../engine/headless/World.ts';
import { CMD } from '../net/schema/CMD.ts';
import { errcode } from '../net/schema/errcode.ts';
import type { Tables } from '../net/schema/tables.ts';
import { TaskGraph } from './data/TaskGraph.ts';
import { UserEstateUnitSkinInfo } from './data/UserEstateUnitSkinInfo.ts';

/** Tasks by id, with what they wait for and the stars that they need. */
function graph(...tasks: [TaskId: string, PreTaskId: string, RequiredStars?: number][]): TaskGraph {
  const all = new TaskGraph();
  const rows = tasks.map(([TaskId, PreTaskId, RequiredStars = 0]) => ({
    TaskId,
    PreTaskId,
    RequiredStars,
    TaskUnlock: [],
  }));
  all.parseTaskConfig(rows as unknown as Tables['TaskV2'][]);
  return all;
}

test('a task opens when all before it are built and there are stars enough', () => {
  new World();
  const tasks = graph(['1', ''], ['4', '2 | 3', 5], ['2', '1', 3], ['3', '1']);
  const open = (stars: number, ...built: string[]) => {
    tasks.completedTaskIds = new Set(built);
    tasks.updateTaskStatus(stars);
    return tasks.unlockedTasks.map(({ taskId }) => taskId);
  };
  expect(open(0)).toEqual(['1']);
  expect(open(2, '1')).toEqual(['3']);
  expect(open(3, '1')).toEqual(['2', '3']);
  expect(open(9, '1', '2')).toEqual(['3']);
  expect(open(4, '1', '2', '3')).toEqual([]);
  expect(open(5, '1', '2', '3')).toEqual(['4']);
  expect(() => graph(['1', ''], ['2', '7|9'])).toThrow('link list is broken, found detached task link list: 7,9');
  expect(() => graph(['2', '2'])).toThrow('header task not found');
});

test('a place that is furnished promises only the stars that were not paid yet', () => {
  const skin = new UserEstateUnitSkinInfo(1, null as never, '', '');
  skin.levelConfigs = [1, 2, 3].map((Level) => ({ Level, RewardStar: Level, PriceType: 0, PriceNum: 0 }));
  expect(skin.getStarsTo(3)).toBe(6);
  skin.curLevel = 1;
  expect(skin.getStarsTo(2)).toBe(2);
});

/** The estate of a player who has built something before. */
async function startBuilt(units: string[], skins: number[], built: number[], options: { failures?: number } = {}) {
  const server = new GameServer();
  const states = skins.map((SkinId) => ({ SkinId, CurLevel: 1 }));
  const { estate } = server.accounts.ofPlayer('somebody');
  estate.UnitStates = units.map((UnitId) => ({ UnitId, CurSkinId: 1, states }));
  estate.CompletedTaskIds = built;
  let { failures = 0 } = options;
  const http = server.http.bind(server);
  server.http = async (request) =>
    request.url.includes('TaskV2') && failures-- > 0 ? { status: 500, bytes: new Uint8Array() } : http(request);
  const game = await startGame({ server });
  await game.world.until(() => game.estateManager.dataReadyFlag.isDone);
  return game;
}

test('a table that fails at first keeps nobody out, and what was built is there again', async () => {
  const { estateManager, world } = await startBuilt(['fountain'], [1], [1001], { failures: 6 });
  expect(world.errors.some(({ 0: line }) => String(line).includes('restore estate failed'))).toBe(true);
  expect(estateManager.getUnitStateById('fountain')!.curSkin!.curLevel).toBe(1);
  expect(estateManager.getCurTasks().map(({ taskId }) => taskId)).toEqual(['1002']);
});

test('skins that are worn in quick succession stay apart, and a refused one comes off again', async () => {
  const { estateManager, server, world } = await startBuilt(['arch', 'oak'], [1, 2, 3], [1001, 1002, 1005]);
  const [arch, oak] = [estateManager.getUnitStateById('arch')!, estateManager.getUnitStateById('oak')!];
  estateManager.requestSetEstateSkin(arch.getSkin(2)!);
  estateManager.requestSetEstateSkin(oak.getSkin(3)!);
  await world.pass(1);
  expect([arch.curSkinId, oak.curSkinId]).toEqual([2, 3]);
  server.refuseNext(CMD.CMD_SET_ESTATE_SKIN_REQ, errcode.ERR_ESTATE_SKIN_NOT_UNLOCK);
  estateManager.requestSetEstateSkin(arch.getSkin(3)!);
  expect(arch.curSkinId).toBe(3);
  await world.pass(1);
  expect(arch.curSkinId).toBe(2);
});
