import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { TaskV2 } from '../../../server/content/estate.ts';
import { showAlone } from '../../app/showAlone.ts';
import { startGame, type TestGame } from '../../app/testing/startGame.ts';
import { EVT } from '../../core/EVT.ts';
import { assets } from '../../engine/assets/assets.ts';
import { Roles } from '../../estate/stage/Roles.ts';
import { EstateViewCtrl } from '../../estate/view/EstateViewCtrl.ts';
import { StoryPlayer } from '../script/StoryPlayer.ts';
import { ConversationPanelCtrl } from '../tachie/ConversationPanelCtrl.ts';
import { scenes } from './scenes.ts';

/** seconds that a player waits at most until somebody speaks */
const PATIENCE = 4;

let game: TestGame;
let view: EstateViewCtrl;
let player: StoryPlayer;

beforeAll(async () => {
  game = await startGame();
  const theatre = await showAlone('story/theatre', 'empty');
  view = theatre.findComponent(EstateViewCtrl)!;
  player = theatre.findComponent(StoryPlayer)!;
});
afterEach(() => vi.restoreAllMocks());

/** Plays the story of a task from the same beginning, with taps; one line may be skipped. Tells how all is left. */
async function play(taskId: string, skipped = -1) {
  const { world, eventMgr } = game;
  const { context } = player;
  const { cameraCtrl, tachieCtrl } = context;
  const unit = context.estateStageCtrl!.getUnitById(scenes[taskId]!.unit)!;
  unit.level = 0;
  Object.assign(cameraCtrl.node, { x: 0, y: 0 });
  const cast = [Roles.Girl, Roles.Boy, Roles.Dog].map((role) => context.role(role));
  for (const { node } of cast) Object.assign(node, { x: 0, y: 0 });

  const line = vi.spyOn(ConversationPanelCtrl.prototype, 'playConversationTyping');
  const named = vi.spyOn(ConversationPanelCtrl.prototype, 'init');
  for (const calls of [line, named]) calls.mockClear();
  const began = world.now();
  let spoke = 0;
  let isOver = false;
  const telling = player.playStoryAsync(await player.loadStoryAsync(taskId)).then(() => {
    isOver = true;
  });
  await world.until(() => {
    const told = line.mock.calls.length;
    if (told) spoke ||= world.now();
    if (told && told - 1 === skipped) tachieCtrl.btnSkip.emit('click');
    else eventMgr.emit(EVT.TOUCH_BLANK);
    return isOver;
  });
  await telling;
  await world.pass(1.5); // what was still on its way
  return {
    wait: (spoke - began) / 1000,
    texts: line.mock.calls.map(([text]) => text),
    speakers: named.mock.calls.map(([name]) => name),
    left: {
      people: cast.map(({ node: { x, y, active }, roleDirection }) => ({ x, y, active, roleDirection })),
      camera: [cameraCtrl.node.x, cameraCtrl.node.y, cameraCtrl.visionScale],
      unit: [unit.skinId, unit.level],
      talk: tachieCtrl.node.children.filter(({ activeInTree }) => activeInTree).map(({ name }) => name),
      isSkip: context.isSkip,
    },
  };
}

test.each([1, 2, 3])(
  'the stories of stage %i end alike, watched or skipped at any line',
  async (stage) => {
    const { world } = game;
    await assets.loadAll([`estate/estate_view_0${stage}`]); // files take real time, which a test doesn't wait for
    await world.finish(view.estateLoader.loadAndSetStageAsync(stage));
    for (const { TaskId, TaskUnlock, UnlockStageId } of TaskV2) {
      if (UnlockStageId !== stage) continue;
      const { lines, unit } = scenes[TaskId!]!;
      const { UnlockUnitId, UnlockSkinId, UnlockSkinLevel } = TaskUnlock![0]!;
      expect(unit).toBe(UnlockUnitId);
      const watched = await play(TaskId!);
      expect(watched.left).toMatchObject({ unit: [UnlockSkinId, UnlockSkinLevel], isSkip: false });
      expect(watched.texts).toHaveLength(lines.length);
      expect([...watched.texts, ...watched.speakers]).not.toContain('');
      expect(watched.wait, TaskId).toBeLessThan(PATIENCE);
      for (const skipped of lines.keys()) {
        const { left, texts } = await play(TaskId!, skipped);
        expect(texts).toHaveLength(skipped + 1);
        expect(left, `${TaskId} skipped at line ${skipped}`).toEqual(watched.left);
      }
    }
    expect(world.errors).toEqual([]);
  },
  120_000,
);
