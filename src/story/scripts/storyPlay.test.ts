import { afterEach, expect, test, vi } from 'vitest';
import { TaskV2 } from '../../../server/content/estate/estate.ts';
import { openTheatre } from '../../app/testing/openTheatre.ts';
import { EVT } from '../../core/EVT.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Roles } from '../../estate/stage/Roles.ts';
import { ConversationPanelCtrl } from '../tachie/ConversationPanelCtrl.ts';
import type { TachieCtrl } from '../tachie/TachieCtrl.ts';
import { TachieRoleCtrl } from '../tachie/TachieRoleCtrl.ts';
import { scenes } from './scenes.ts';

/** in `npm test` each story is skipped once, each at another of its lines */
const skips = (taskId: string, count: number) =>
  import.meta.env.LONG ? Array.from({ length: count }, (_, i) => i) : [Number(taskId) % count];
/** seconds that a player waits at most until somebody speaks */
const PATIENCE = 5.2;

afterEach(() => vi.restoreAllMocks());

type Theatre = Awaited<ReturnType<typeof openTheatre>>;

const faceOfSpeaker = (talk: TachieCtrl) =>
  talk.node
    .findComponents(TachieRoleCtrl)
    .find(({ isTachieActive }) => isTachieActive)
    ?.curFrameNode?.getComponent(Sprite)?.frame;

/** Plays the story of a task from the same beginning, with taps; one line may be skipped. Tells how all is left. */
async function play({ context, game, player, talk, world }: Theatre, taskId: string, skipped = -1) {
  const { cameraCtrl } = context;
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
  const faces: ReturnType<typeof faceOfSpeaker>[] = [];
  let isOver = false;
  const telling = player.playStoryAsync(await player.loadStoryAsync(taskId)).then(() => {
    isOver = true;
  });
  await world.until(() => {
    const told = line.mock.calls.length;
    if (told) spoke ||= world.now();
    if (told > faces.length) faces.push(faceOfSpeaker(talk));
    if (told && told - 1 === skipped) talk.btnSkip.emit('click');
    else game.eventMgr.emit(EVT.TOUCH_BLANK);
    return isOver;
  });
  await telling;
  await world.pass(1.5); // what was still on its way
  return {
    wait: (spoke - began) / 1000,
    texts: line.mock.calls.map(([text]) => text),
    speakers: named.mock.calls.map(([name]) => name),
    faces,
    left: {
      people: cast.map(({ node: { x, y, active }, roleDirection }) => ({ x, y, active, roleDirection })),
      camera: [cameraCtrl.node.x, cameraCtrl.node.y, cameraCtrl.visionScale],
      unit: [unit.skinId, unit.level],
      talk: talk.node.children.filter(({ activeInTree }) => activeInTree).map(({ name }) => name),
      isSkip: context.isSkip,
    },
  };
}

test.each([1, 2, 3])('the stories of stage %i end alike, watched or skipped', async (stage) => {
  const theatre = await openTheatre(stage);
  for (const { TaskId, TaskUnlock, UnlockStageId } of TaskV2) {
    if (UnlockStageId !== stage) continue;
    const { lines, unit } = scenes[TaskId!]!;
    const { UnlockUnitId, UnlockSkinId, UnlockSkinLevel } = TaskUnlock![0]!;
    expect(unit).toBe(UnlockUnitId);
    const watched = await play(theatre, TaskId!);
    expect(watched.left).toMatchObject({ unit: [UnlockSkinId, UnlockSkinLevel], isSkip: false });
    expect(watched.texts).toHaveLength(lines.length);
    expect([...watched.texts, ...watched.speakers]).not.toContain('');
    const faces = new Map(watched.speakers.map((name, i) => [name, watched.faces[i]]));
    expect(watched.faces).not.toContain(undefined);
    expect(new Set(faces.values()).size, `${TaskId}: nobody speaks with another's face`).toBe(faces.size);
    expect(watched.wait, TaskId).toBeLessThan(PATIENCE);
    for (const skipped of skips(TaskId!, lines.length)) {
      const { left, texts } = await play(theatre, TaskId!, skipped);
      expect(texts).toHaveLength(skipped + 1);
      expect(left, `${TaskId} skipped at line ${skipped}`).toEqual(watched.left);
    }
  }
  expect(theatre.world.errors).toEqual([]);
});
