/*
 * Plays story commands on the people of a whole opened theatre and checks where they stand, where
 * they look and what they play. Time moves only as the tests let it pass through the theatre's
 * world, so states in the middle of a walk or a spell can be checked. Besides the plain cases it
 * covers those that could leave a story hanging or people misplaced: a way of no length, somebody
 * destroyed while awaited, and a stored record that can't be read.
 */
import { beforeEach, expect, test } from 'vitest';
import { openTheatre } from '../../app/testing/openTheatre.ts';
import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';
import { make, node } from '../../engine/prefab.ts';
import { RoleDirection, Roles } from '../../estate/stage/Roles.ts';
import { RoleActionCommand } from '../commands/people/RoleActionCommand.ts';
import { RoleSetCommand } from '../commands/people/RoleSetCommand.ts';
import { RoleWalkCommand } from '../commands/people/RoleWalkCommand.ts';
import { RoleCtrl } from './RoleCtrl.ts';

const { NorthEast, NorthWest, SouthEast, SouthWest } = RoleDirection;
const { Boy, Dog, Girl } = Roles;
let theatre: Awaited<ReturnType<typeof openTheatre>>;

// Opened anew each time, since the tests move, turn and even destroy people.
beforeEach(async () => {
  theatre = await openTheatre();
});
/**
 * Rounded, because a walk in progress seldom stands on whole numbers.
 */
const at = (role: Roles) => {
  const { node, roleDirection } = theatre.context.role(role);
  return [Math.round(node.x), Math.round(node.y), roleDirection];
};
/**
 * Asks the side that is shown, so the dog's answer carries its prefix and the others' doesn't.
 */
const plays = (role: Roles) => theatre.context.role(role).activeSpine.skeleton.getCurrent();

test('a movement tells where somebody looks', () => {
  const girl = theatre.context.theGirl;
  const ways = [
    [1, 0],
    [0, 1],
    [-1, 1],
    [-1, 0],
    [-1, -1],
    [0, -1],
    [1, -1],
    [0, 0],
  ] as const;
  expect(ways.map(([x, y]) => girl.calcOffsetDirection(x, y))).toEqual([
    NorthEast,
    NorthEast,
    NorthWest,
    NorthWest,
    SouthWest,
    SouthEast,
    SouthEast,
    SouthEast,
  ]);
});

test('somebody walks at one speed along all points, looks ahead, and stands at the end', async () => {
  const { context, world } = theatre;
  make(RoleSetCommand, { _targetRole: Girl, isSetPosition: true }).execute(context);
  // A skip left over from the talk before must not outlast the start of the walk, as checked
  // below.
  context.isSkip = true;
  const movePaths = [
    { x: 100, y: 0 },
    { x: 100, y: 0 }, // it stays there for no time
    { x: 100, y: 200 },
    { x: 0, y: 200 },
  ];
  const walk = make(RoleWalkCommand, { _targetRole: Girl, movePaths, moveDuration: 2, easing: 'linear' });
  node('walk', {}, [walk]);
  const done = walk.execute(context);
  await world.frames(21); // it begins with the first one
  expect(context.isSkip).toBe(false);
  // At the first point she already looks along the next stretch that has a length: from (100, 0)
  // to (100, 200) only y grows, which is NorthEast.
  expect([at(Girl), plays(Girl)]).toEqual([[100, 0, NorthEast], 'walk']);
  await world.pass(1.25);
  // The 200 upwards and half of the last 100 to the left are behind her. That stretch is level,
  // and level counts as north, hence NorthWest.
  expect([at(Girl), plays(Girl)]).toEqual([[50, 200, NorthWest], 'walk']);
  await world.finish(done);
  expect([at(Girl), plays(Girl)]).toEqual([[0, 200, NorthWest], 'idle']);

  // A way of no length must still end, and must leave her direction alone: taken as a movement,
  // (0, 0) would turn her to SouthEast.
  walk.movePaths = [{ x: 0, y: 200 }]; // where she stands already
  await world.finish(walk.execute(context));
  expect([at(Girl), plays(Girl)]).toEqual([[0, 200, NorthWest], 'idle']);
});

test('the dog shows either side by one figure, the others have two', async () => {
  const { theBoy, theDog } = theatre.context;
  theDog.roleDirection = theBoy.roleDirection = NorthWest;
  // The one skeleton gives both signs of the direction: the prefix tells the back, the negative
  // scale the west.
  expect([plays(Dog), theDog.activeSpine.skeleton.node.scaleX]).toEqual(['back_idle', -1]);
  const { back, front } = { back: theBoy.backSkeleton.node, front: theBoy.frontSkeleton.node };
  expect([back.active, back.scaleX, front.active]).toEqual([true, -1, false]);
});

test('whoever waits for somebody goes on, whatever becomes of them', async () => {
  const { context, world } = theatre;
  const act = (role: Roles, name: string) => {
    const command = make(RoleActionCommand, { _targetRole: role, _animationName: name });
    return command.execute(context);
  };
  const { magicAttachment } = context.theGirl;
  const magic = act(Girl, 'magic');
  // Nothing shows yet, as the light comes only 0.15 seconds after the start.
  expect(magicAttachment!.active).toBe(false);
  // 0.3 seconds lies between the light's coming at 0.15 and its going at 1.15.
  await world.pass(0.3);
  expect(magicAttachment!.activeInTree).toBe(true);
  // The light is in the hand of the side she showed before, and has to go out all the same.
  context.theGirl.roleDirection = NorthEast; // turns away meanwhile
  await world.finish(magic, 2);
  expect([magicAttachment!.active, plays(Girl)]).toEqual([false, 'idle']);

  await world.finish(Promise.all([act(Dog, 'fly'), act(Dog, 'in'), act(Roles.None, 'magic')]), 0.1);
  // Two commands wait for the boy at once, one of them for a walk of 60 seconds, so neither can be
  // over when he is destroyed after 0.2.
  const left = [
    act(Boy, 'magic'),
    make(RoleWalkCommand, { _targetRole: Boy, movePaths: [{ x: 900, y: 0 }], moveDuration: 60 }).execute(context),
  ];
  await world.pass(0.2);
  context.theBoy.node.destroy();
  // Both promises have to settle without him; a command that kept waiting would hold up the rest
  // of its story.
  await world.finish(Promise.all(left), 2);
});

test('people stand where the last story has left them, and at first where the stage has them', async () => {
  const { context, player, view } = theatre;
  const first = view.estateLoader.loadedStageView!.roleInitialConfigs.map(({ role, positionPlaceHolder }) => {
    const { x, y } = positionPlaceHolder.placeHolderPos;
    return [role, Math.round(x), Math.round(y)];
  });
  // Only places are compared, so the direction that at() adds is cut off.
  expect([Girl, Boy, Dog].map((role) => [role, ...at(role).slice(0, 2)])).toEqual(first);

  const [key] = [...theatre.world.storage.entries.keys()].filter((key) => key.includes('RoleInfo'));
  expect(key).toBe(`RoleInfoStateStorage-_${theatre.game.dataManager.userInfo!.Uid}_1`);
  const kept = JSON.parse(platform.storage.get(key!)!);
  expect(kept.map(({ role }: { role: Roles }) => role)).toEqual([Boy, Girl, Dog]);
  // Every record gets the same place and is marked inactive, which differs from what the stage
  // sets up and so proves that the record is read.
  for (const record of kept)
    Object.assign(record, { position: { x: 5, y: 6, z: 0 }, direction: SouthWest, active: false });
  platform.storage.set(key!, JSON.stringify(kept));
  player.restoreRoleState();
  // The boy stays hidden as his record says, but the dog is shown although its own says the same.
  expect([at(Dog), context.theDog.node.active, context.theBoy.node.active]).toEqual([[5, 6, SouthWest], true, false]);
  // Built but never put into a tree: his wrappers are then made by the first animation he is asked
  // for, and the wait must end as usual.
  const unseen = services.projectConfig.getRoleInfo(Boy)!.prefab.build().getComponent(RoleCtrl)!;
  await theatre.world.finish(unseen.playAnimationAsync('magic'), 2);

  // Text that isn't valid JSON must not stop the restoring; everybody goes back to the stage's own
  // places.
  platform.storage.set(key!, '{"broken');
  player.restoreRoleState();
  expect([Girl, Boy, Dog].map((role) => [role, ...at(role).slice(0, 2)])).toEqual(first);
});
