import type { NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Toggle } from '../../engine/ui/Toggle.ts';
import { picture } from './panel.ts';

const knob = (x: number) => node('knob', { x, y: 2 }, [picture('ui/knob')]);

/** A switch that slides between off and on. */
export function toggle(name: string, props: NodeProps = {}): Toggle {
  const mark = node('on', {}, [picture('ui/toggle_on'), knob(28)]);
  const made = make(Toggle, { mark, pressedScale: 0.95 });
  node(name, props, [made, picture('ui/toggle_off'), knob(-28), mark]);
  return made;
}
