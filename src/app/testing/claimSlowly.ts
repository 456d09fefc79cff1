import type { Button } from '../../engine/ui/Button.ts';
import type { TestGame } from './startGame.ts';

/**
 * Claims one of several rewards over a line whose answers take 4 seconds, and all others some seconds later. Tells how many
 * buttons claimed something before that, and in each second from then on.
 */
export async function claimSlowly(
  { line, world }: TestGame,
  rewards: readonly Button[],
  all: Button,
  pause: number,
): Promise<[before: number, after: number[]]> {
  const count = () => [...rewards, all].filter((button) => button.node.active).length;
  line.delay = () => 2000;
  rewards[0]!.node.emit('click');
  await world.pass(pause);
  const before = count();
  all.node.emit('click');
  const after = [count()];
  while (after.length < 15) {
    await world.pass(1);
    after.push(count());
  }
  return [before, after];
}
