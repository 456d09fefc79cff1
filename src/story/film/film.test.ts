import { expect, test, vi } from 'vitest';
import { openScene } from '../../app/testing/openScene.ts';
import { AudioName } from '../../core/audio/AudioName.ts';
import { EVT } from '../../core/EVT.ts';
import { assets } from '../../engine/assets/assets.ts';
import { Camera } from '../../engine/Camera.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { Loop } from '../../engine/Loop.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { errcode } from '../../net/schema/errcode.ts';
import { CGCtrl } from './CGCtrl.ts';

const FILES = ['guide/cg', 'estate/estate_view_01', 'story/story-script-1001'];

/** The game as a new player sees it from the first frame on. */
async function begin({ hasFilm = true, late = '', arrival = Promise.resolve() } = {}) {
  const { game, world } = await openScene(...FILES);
  const asked: FrameName[] = [];
  world.loadPicture = async (frame) => {
    asked.push(frame);
    if (frame === late) await arrival;
  };
  Object.assign(game.dataManager, { isGuide: true, guideStepCur: 0 });
  if (hasFilm) await CGCtrl.load('guide/cg');
  const music: number[] = [];
  const start = world.now();
  game.eventMgr.on(EVT.AUDIO_PLAY, (sound) => {
    if (Array.isArray(sound) && sound[0] === AudioName.BGM) music.push((world.now() - start) / 1000);
  });
  const scene = await assets.openScene('Game');
  await world.frames(1);
  const talks = () => game.gameManager!.tachieUI.touchEmpty.active;
  return {
    game,
    world,
    scene,
    asked,
    music,
    talks,
    film: () => scene.findComponent(CGCtrl),
    /** taps on until the estate can be played */
    async listen() {
      for (let taps = 0; taps < 300 && (game.estateManager.isEstating || scene.findComponent(CGCtrl)); taps++) {
        await world.tap(Camera.all[0]!.toScreen({ x: 0, y: 0 }));
        await world.pass(0.3);
      }
      await world.pass(2);
    },
    playable: () => {
      const { estateManager, gameManager, propertyUI } = game;
      const { cameraCtrl, uiCtrl } = estateManager.viewCtrl!;
      return {
        built: estateManager.tasks.completedTaskIds.has('1001'),
        buttons: uiCtrl!.btnGotoMerge.node.activeInTree && propertyUI!.node.active,
        free: cameraCtrl.touchEnabled && !gameManager!.blockInput.active && !estateManager.isEstating,
      };
    },
  };
}
const PLAYED = { built: true, buttons: true, free: true };

test('the film covers the first build, and hands over to its story after 11.6 seconds', async () => {
  const { film, game, listen, music, playable, talks, world } = await begin();
  await world.pass(11);
  expect([film()?.touches.enabled, talks(), game.account.estate.CompletedTaskIds]).toEqual([true, false, [1001]]);
  await world.pass(1);
  expect(film()?.touches.enabled).toBe(false);
  await world.pass(2);
  expect([!!film(), talks(), music.length]).toEqual([false, true, 1]);
  await listen();
  expect([playable(), CGCtrl.prefab, world.errors]).toEqual([PLAYED, null, []]);
});

test('what follows the first story comes while it is told', async () => {
  const { asked, talks, world } = await begin();
  const next = ['money/gold', 'scene/board', 'thing/1-1'] as const;
  await world.pass(11);
  expect(asked).not.toEqual(expect.arrayContaining([...next]));
  await world.until(talks);
  expect(asked).toEqual(expect.arrayContaining([...next]));
});

test.each([
  ['at dusk for the night', 'film/asleep', 5.6],
  ['after the night for where the girl lives', 'film/hill', 7.2],
  ['below closed clouds for the estate', 'estate/1/land', 10.4],
])('the film waits %s, and the story for the film', async (_, late, second) => {
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  const { film, talks, world } = await begin({ late, arrival });
  const start = world.now();
  await world.until(() => film()!.skeleton.paused);
  expect((world.now() - start) / 1000).toBeCloseTo(second, 1);
  await world.pass(13 - second);
  expect([film()?.skeleton.paused, film()?.touches.enabled, talks()]).toEqual([true, true, false]);
  arrive();
  await world.pass(11.8 - second);
  expect([film()?.skeleton.paused, film()?.touches.enabled]).toEqual([false, false]);
  await world.pass(2);
  expect([!!film(), talks()]).toEqual([false, true]);
});

test('after a hidden tab the film is over, and the story begins', async () => {
  const { film, listen, playable, world } = await begin();
  await world.pass(2);
  world.show(false);
  await world.pass(30);
  world.show(true);
  Loop.current.step(30); // the first frame is as long as the time without any
  await world.pass(1);
  expect(film()?.isValid).toBeUndefined();
  await listen();
  expect(playable()).toEqual(PLAYED);
});

test('without the film, its build and the music begin at once', async () => {
  const { listen, music, playable, talks, world } = await begin({ hasFilm: false });
  expect(music).toHaveLength(1);
  await world.until(talks, 8);
  await listen();
  expect(playable()).toEqual(PLAYED);
});

test('a refused first build, or one without its story, ends in a playable estate', async () => {
  const refused = await begin();
  refused.game.server.refuseNext(CMD.CMD_DO_ESTATE_TASK_REQ, errcode.ERR_TASK_FAILED);
  await refused.listen();
  expect(refused.playable()).toEqual({ ...PLAYED, built: false });
  expect(refused.game.estateManager.viewCtrl!._taskBubbles.map(({ task }) => task!.taskId)).toEqual(['1001']);

  const silent = await begin();
  vi.spyOn(silent.game.estateManager.viewCtrl!.storyPlayer!, 'loadStoryAsync').mockResolvedValue(null);
  await silent.world.pass(13);
  await silent.listen();
  expect(silent.playable()).toEqual(PLAYED);
});

test('a first build whose reply is lost is asked for until it comes', async () => {
  const { game, listen, playable, world } = await begin();
  let lost = 35; // more than one request tries
  game.line.fate = (frame, way) =>
    way === 'down' && frame.Head!.Cmd === CMD.CMD_DO_ESTATE_TASK_RSP && lost-- > 0 ? 'drop' : 'pass';
  await world.until(() => lost < 0, 400);
  await listen();
  expect(playable()).toEqual(PLAYED);
});
