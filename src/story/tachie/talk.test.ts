import { beforeEach, expect, test } from 'vitest';
import { openTheatre } from '../../app/testing/openTheatre.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Roles } from '../../estate/stage/Roles.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import type { Command } from '../commands/Command.ts';
import { CameraMoveCommand } from '../commands/estate/CameraMoveCommand.ts';
import { RoleWalkCommand } from '../commands/people/RoleWalkCommand.ts';
import { InitCommand } from '../commands/scene/InitCommand.ts';
import { StoryEnterCommand } from '../commands/scene/StoryEnterCommand.ts';
import { StoryExitCommand } from '../commands/scene/StoryExitCommand.ts';
import { ConversationPanelEnterCommand } from '../commands/talk/ConversationPanelEnterCommand.ts';
import { TachieAltFrame } from '../commands/talk/TachieAltFrame.ts';
import { TachieInitCommand } from '../commands/talk/TachieInitCommand.ts';
import { TachieRoleTalk } from '../commands/talk/TachieRoleTalk.ts';
import { TachieTurnTo } from '../commands/talk/TachieTurnTo.ts';
import { StoryScript } from '../script/StoryScript.ts';

const { Boy, Dog, Girl, None } = Roles;
let theatre: Awaited<ReturnType<typeof openTheatre>>;

beforeEach(async () => {
  theatre = await openTheatre();
});
const line = () => theatre.talk.panelCtrl.lbConversation.text;
const says = (index: number, isPlayEnterAnimation = false) =>
  make(TachieRoleTalk, {
    isPlayEnterAnimation,
    _titleTextI18NKey: 'story.role_dog_name',
    _conversationTextI18NKey: `story.talk_10001[${index}]`,
  });
const script = (...commands: Command[]) => {
  const root = make(StoryScript);
  node('story-script-test', {}, [root, ...commands]);
  return root;
};
/** The light on a portrait, and whether it is seen. */
const portrait = (role: Roles) => {
  const shown = theatre.talk.node.find(`talk/${[None, Girl].includes(role) ? 'right' : 'left'}`)!;
  const faces = shown.findComponents(Sprite).filter(({ node }) => node.activeInTree);
  return [...new Set(faces.map(({ color }) => color.toString(16)))];
};

test('a line is typed a letter every two frames; one tap completes it, the next goes on', async () => {
  const { talk, world } = theatre;
  const { panelCtrl } = talk;
  panelCtrl.node.active = true;
  const text = 'x'.repeat(30);
  let isDone = false;
  const type = () => {
    isDone = false;
    const typed = panelCtrl.playConversationTyping(text);
    typed.then(() => {
      isDone = true;
    });
  };
  const tap = () => services.eventMgr.emit(EVT.TOUCH_BLANK);
  type();
  await world.frames(57);
  expect(line()).toHaveLength(29);
  await world.frames(1);
  expect(line()).toBe(text);
  await world.frames(20);
  expect(isDone).toBe(false);
  tap();
  await world.frames(1);
  expect(isDone).toBe(true);

  type();
  await world.frames(10);
  tap();
  tap();
  await world.frames(1);
  expect(line()).toBe(text);
  await world.frames(5);
  expect(isDone).toBe(false);
  tap();
  await world.frames(1);
  expect(isDone).toBe(true);

  const listeners = services.eventMgr.listenerCount;
  type();
  await world.frames(1);
  panelCtrl.node.destroy(); // nobody could tap on any more
  await world.frames(2);
  expect([isDone, services.eventMgr.listenerCount]).toEqual([true, listeners]);
});

test('no word begins at the end of a line and then jumps to the next', async () => {
  const { talk, world } = theatre;
  const { lbConversation } = talk.panelCtrl;
  const text = 'a magic garden '.repeat(8).trim();
  talk.panelCtrl.node.active = true;
  talk.panelCtrl.playConversationTypingNoWait(text);
  const rows = () => lbConversation.measure().height;
  let last = rows();
  while (line() !== text) {
    await world.frames(2);
    if (rows() > last) expect(line()).toMatch(/\n$/);
    last = rows();
  }
});

test('the speaker is bright and everybody else dim, whatever face they make', async () => {
  const { context, talk, world } = theatre;
  const stage = { leftTachieRole: Dog, leftFrameId: 'happy', isLeftTachieActive: true, rightTachieRole: Girl };
  make(TachieInitCommand, { ...stage, rightFrameId: 'idle' }).execute(context);
  const [bright, dim] = [['ffffff'], ['999999']];
  expect([portrait(Dog), portrait(Girl)]).toEqual([bright, dim]);
  make(TachieAltFrame, { _role: Girl, _frameId: 'sad' }).execute(context);
  expect(portrait(Girl)).toEqual(dim);
  const turn = (role: Roles) => world.finish(make(TachieTurnTo, { _targetRole: role }).execute(context), 1);
  await turn(Girl);
  expect([portrait(Dog), portrait(Girl)]).toEqual([dim, bright]);
  await turn(None);
  expect([portrait(Dog), portrait(Girl)]).toEqual([dim, dim]);

  talk.setTachieRoleRight(Dog, 'idle', true); // walks over, and leaves the left side empty
  expect([portrait(Dog), portrait(Girl)]).toEqual([[], bright]);
  talk.setTachieRoleRight(None, '', false);
  expect(portrait(Girl)).toEqual([]);
});

test('a skip ends the talk up to what comes after it', async () => {
  const { context, talk, tap, world, player } = theatre;
  const walk = make(RoleWalkCommand, { _targetRole: Boy, movePaths: [{ x: 9, y: 9 }], moveDuration: 1 });
  const move = make(CameraMoveCommand, { moveToPosition: { x: 50, y: 60 }, duration: 30 });
  const turn = make(TachieTurnTo, { _targetRole: Dog });
  const played = player.playStoryAsync(
    script(
      make(InitCommand),
      make(StoryEnterCommand),
      says(0, true),
      says(1),
      turn,
      move,
      says(2),
      walk,
      says(3),
      make(StoryExitCommand),
    ),
  );
  await world.until(() => talk.btnSkip.active);
  await tap(talk.btnSkip); // while the panel still comes in
  const { node: camera } = context.cameraCtrl;
  await world.until(() => camera.x === 50, 1);
  expect([camera.y, line()]).toEqual([60, i18n.t('story.talk_10001[0]').slice(0, line().length)]);
  await world.until(() => line() && i18n.t('story.talk_10001[3]').startsWith(line()), 3);
  await tap(talk.btnSkip);
  await world.finish(played, 2);
  expect(
    talk.node.findComponents(Sprite).filter(({ node }) => node.activeInTree && node.worldBox.width > 1000),
  ).toEqual([]);
  expect(world.errors).toEqual([]);
});

test('a story that fails gives the screen back and is told', async () => {
  const { context, player, talk, world } = theatre;
  const show = (shown: boolean) => () => {
    hud.shown = shown;
  };
  const hud = { shown: true, node: {}, hideUI: show(false), showUI: show(true) };
  context.uiCtrl = hud as never;
  const broken = make(ConversationPanelEnterCommand);
  broken.execute = () => Promise.reject(new Error('a line is missing'));
  const played = player.playStoryAsync(script(make(InitCommand), make(StoryEnterCommand), broken, says(0)));
  await world.frames(1);
  expect(hud.shown).toBe(false);
  await world.finish(played, 3);
  await world.pass(1);
  expect([hud.shown, talk.maskBlackUp.active, talk.panelCtrl.node.active]).toEqual([true, false, false]);
  expect(world.errors.join()).toContain('a line is missing');
});
