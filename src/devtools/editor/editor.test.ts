/*
 * Opens the editor and the showcase through their samples and checks what they play or show. For
 * the editor, the story player's method is wrapped after the sample has been opened, so only
 * stories that begin later are noted.
 */
import { afterEach, expect, test } from 'vitest';
import { showAlone } from '../../app/showAlone.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { DevSwitches } from '../../core/DevSwitches.ts';
import type { StoryPlayer } from '../../story/script/StoryPlayer.ts';
import { TachieCtrl } from '../../story/tachie/TachieCtrl.ts';
import { BuildSceneCtrl } from './BuildSceneCtrl.ts';
import { EstateEditorCtrl } from './EstateEditorCtrl.ts';

// The editor's constructor turns this switch on, and without the reset it would leak into later
// tests.
afterEach(() => {
  DevSwitches.IS_ESTATE_EDITOR = false;
});

// A looping sample plays its story again and is noted then; 'once' has already begun its only
// story, so nothing follows; 'loaded' begins late enough to be seen.
test.each([
  ['default', ['story-script-1002']],
  ['once', []],
  ['loaded', ['story-script-1005']],
])('the estate editor, with the sample "%s", goes on to play %j', async (sample, stories) => {
  const { world } = await startGame();
  const root = await world.finish(showAlone('devtools/editor/editor', sample), Number.POSITIVE_INFINITY);
  expect(DevSwitches.IS_ESTATE_EDITOR).toBe(true);
  const player = root.findComponent(EstateEditorCtrl)!.viewCtrl.storyPlayer as StoryPlayer;
  const talk = root.findComponent(TachieCtrl)!.touchEmpty;
  const begun: string[] = [];
  const { playStoryAsync } = player;
  player.playStoryAsync = (story) => {
    if (story) begun.push(story.node.name);
    // The method was taken off its object, so the player must be passed as `this`.
    return playStoryAsync.call(player, story);
  };
  // Stops at the first story noted; 'once' runs through all 120 rounds to show that none comes.
  for (let seconds = 0; seconds < 120 && !begun.length; seconds++) {
    // Conversations wait for a press, so one is given whenever the area can be touched.
    if (talk.activeInTree) talk.emit('click');
    await world.pass(1);
  }
  expect(begun).toEqual(stories);
});

test('the showcase shows what its buttons are named after', async () => {
  const { world } = await startGame();
  const root = await world.finish(showAlone('devtools/editor/build_scene'), Number.POSITIVE_INFINITY);
  const scene = root.findComponent(BuildSceneCtrl)!;
  // The buttons get their listeners in `start`, which needs a frame to run.
  await world.frames(1);
  scene.btnDragonBonesTest.node.emit('click');
  expect([scene.estateNode, scene.spineNode, scene.dragonBonesNode].map(({ active }) => active)).toEqual([
    false,
    false,
    true,
  ]);
});
