/*
 * Checks how groups order, overlap and end their members, against the clock of a headless world.
 * Mark and Work write their name and the elapsed seconds into the shared list `seen`, with a slash
 * before the name when a Work ends. Most cases go through play, which builds a group, lets the
 * world run and joins the notes into one line for comparison. World, services, list and start time
 * are renewed before each test, so times count from zero.
 */
import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { openServices } from '../../core/services.ts';
import { World } from '../../engine/headless/World.ts';
import { make, node } from '../../engine/prefab.ts';
import type { StoryExecuteContext } from '../script/StoryExecuteContext.ts';
import { GroupCommand, StoryExecuteMode } from './GroupCommand.ts';
import { InstantCommand } from './InstantCommand.ts';
import { SustainedCommand } from './SustainedCommand.ts';

const { Sequence, SpawnAll, SpawnRace } = StoryExecuteMode;
/**
 * An empty context will do, since neither Mark nor Work reads it.
 */
const ctx = {} as StoryExecuteContext;
let world: World;
/** who began and ended, with the second */
let seen: string[];
let start: number;
/**
 * One decimal hides the small lag of frames, so 1.02 s reads as 1.0.
 */
const note = (what: string) => seen.push(`${what} ${((world.uptime() - start) / 1000).toFixed(1)}`);

class Mark extends InstantCommand {
  name = '';
  override execute(): void {
    note(this.name);
  }
}
/**
 * The name also picks the outcome: 'stop' aborts and 'fail' throws, both after the wait and before
 * the closing note.
 */
class Work extends SustainedCommand {
  name = '';
  seconds = 0;
  protected override async executeInternal(): Promise<void> {
    note(this.name);
    await this.waitSeconds(this.seconds);
    if (this.name === 'stop') this.abort();
    if (this.name === 'fail') throw new Error('it failed');
    note(`/${this.name}`);
  }
}
const mark = (name: string) => make(Mark, { name });
const work = (name: string, seconds: number, timing: Partial<SustainedCommand> = {}) =>
  Object.assign(make(Work, { name, seconds }), timing);

async function play(storyExecuteMode: StoryExecuteMode, ...members: (Mark | Work | GroupCommand)[]) {
  const group = make(GroupCommand, { storyExecuteMode });
  // Each member gets a child node of its own, so these cases use the group's search below its
  // node.
  node('group', {}, [group, ...members.map((member) => node('member', {}, [member]))]);
  group.execute(ctx).then(
    () => note('end'),
    (error) => note(error.message),
  );
  // Eight seconds outlast the slowest case, whose last note comes at 5.0, so members that run on
  // after the group are noted too.
  await world.pass(8);
  return seen.join(', ');
}

beforeEach(() => {
  world = new World();
  openServices(serviceList);
  seen = [];
  start = world.uptime();
});

// Members are built inside functions, so that make runs after beforeEach has set up the world. In
// 'longer than its work' the fixed 3 s include the delay: a starts at 1.0, ends at 2.0, and the
// group ends at 3.0.
test.each<[string, StoryExecuteMode, () => (Mark | Work)[], string]>([
  [
    'one after another',
    Sequence,
    () => [work('a', 1), mark('b'), work('c', 2)],
    'a 0.0, /a 1.0, b 1.0, c 1.0, /c 3.0, end 3.0',
  ],
  [
    'together, until all are done',
    SpawnAll,
    () => [work('a', 1), work('c', 2), mark('b')],
    'b 0.0, a 0.0, c 0.0, /a 1.0, /c 2.0, end 2.0',
  ],
  [
    'together, until one is done',
    SpawnRace,
    () => [work('a', 1), work('c', 3)],
    'a 0.0, c 0.0, /a 1.0, end 1.0, /c 3.0',
  ],
  [
    'nobody waits for it',
    SpawnRace,
    () => [work('a', 1), work('c', 3, { isWaitComplete: false })],
    'a 0.0, c 0.0, end 0.0, /a 1.0, /c 3.0',
  ],
  ['no members', SpawnAll, () => [], 'end 0.0'],
  [
    'a late start holds a sequence',
    Sequence,
    () => [work('a', 3, { isWaitComplete: false, delayStartSeconds: 2 }), mark('b')],
    'a 2.0, b 2.0, end 2.0, /a 5.0',
  ],
  [
    'longer than its work',
    Sequence,
    () => [work('a', 1, { fixedDurationSeconds: 3, delayStartSeconds: 1 })],
    'a 1.0, /a 2.0, end 3.0',
  ],
  ['shorter than its work', Sequence, () => [work('a', 5, { fixedDurationSeconds: 3 })], 'a 0.0, end 3.0, /a 5.0'],
  ['a failure ends a sequence', Sequence, () => [work('fail', 1), mark('b')], 'fail 0.0, it failed 1.0'],
  [
    'a failure stops nobody beside it',
    SpawnAll,
    () => [work('fail', 1), work('a', 2)],
    'fail 0.0, a 0.0, it failed 1.0, /a 2.0',
  ],
  ['one that gives up has done its part', Sequence, () => [work('stop', 1), mark('b')], 'stop 0.0, b 1.0, end 1.0'],
])('%s', async (_, mode, members, expected) => {
  expect(await play(mode, ...members())).toBe(expected);
});

test('a group runs its own node and those right below; a group there runs the rest', async () => {
  // 'never' lies two nodes below root with no group between, so nobody runs it; 'grandchild' is as
  // deep but belongs to inner.
  const root = make(GroupCommand);
  const inner = make(GroupCommand);
  node('root', {}, [
    root,
    mark('own'),
    node('plain', {}, [mark('child'), node('deep', {}, [mark('never')])]),
    node('group', {}, [mark('first'), inner, node('deep', {}, [mark('grandchild')])]),
  ]);
  await world.finish(root.execute(ctx));
  expect(seen.map((entry) => entry.split(' ')[0])).toEqual(['own', 'child', 'first', 'grandchild']);
  // Members are gathered anew on each run, so a group attached later is noticed by the next
  // execute.
  root.node.attach(make(GroupCommand));
  await expect(root.execute(ctx)).rejects.toThrow('more than one group command component found');
});
