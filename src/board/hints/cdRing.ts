import type { NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { CDTimeDown } from './CDTimeDown.ts';

/** The ring on a node of its own, which stays shown; only its pictures come and go. */
export function cdRing(props: NodeProps = {}): CDTimeDown {
  const size = [40, 40] as const;
  const cd = make(Sprite, { frame: 'ui/ring_fill', kind: 'filled', fill: 'radial' });
  const bg = node('ring', { active: false, size }, [picture('ui/ring_back'), node('cd', { size }, [cd])]);
  const made = make(CDTimeDown, { bg, cd });
  node('clock', props, [made, bg]);
  return made;
}
