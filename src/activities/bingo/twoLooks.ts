import '../../engine/frames/activities.gen.ts';
import { services } from '../../core/services.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Node } from '../../engine/Node.ts';
import { make, type Part } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { SwitcherHost } from '../../ui/buttons/SwitcherHost.ts';
import { SpriteHelperSwitcherSlave, type SwitcherSlave } from '../../ui/buttons/SwitcherSlave.ts';
import { activityPanel } from '../shared/looks.ts';

/** Gives what a host switches the look of the event that is on. */
export function dress(host: SwitcherHost): void {
  host.index = Number(services.moduleManager.bingoModule.isNewbie);
}

/** The common event and that of the newcomers differ in some pictures, which one host switches. */
export function twoLooks() {
  const slaves: SwitcherSlave[] = [];
  return {
    host: make(SwitcherHost, { slaves }),
    /** An event's panel in both. */
    panel(props: Omit<Parameters<typeof activityPanel>[0], 'look'>, parts: readonly Part[]): Node {
      const made = activityPanel({ look: 'bingo', ...props }, parts);
      for (const [part, name] of [
        ['head', '-head'],
        ['emblem', ''],
        ['title_back', '-title'],
      ] as const) {
        const slave = make(SpriteHelperSwitcherSlave, { frames: [`activity/bingo${name}`, `activity/welcome${name}`] });
        made.find(part)!.attach(slave);
        slaves.push(slave);
      }
      return made;
    },
    /** the parts of a node that shows one of two pictures */
    either(frames: readonly [common: FrameName, newcomers: FrameName], kind: Sprite['kind'] = 'simple') {
      const slave = make(SpriteHelperSwitcherSlave, { frames });
      slaves.push(slave);
      return [make(Sprite, { frame: frames[0], kind }), slave];
    },
  };
}
