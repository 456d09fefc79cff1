import { Label } from '../../engine/Label.ts';
import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { ButtonFixed } from '../buttons/ButtonFixed.ts';
import { ButtonHelperTabButton } from '../buttons/ButtonHelperTabButton.ts';
import { TabViewNew } from '../buttons/TabViewNew.ts';
import type { TextKey } from '../i18n/languages.ts';
import { colors } from './colors.ts';
import { sliced } from './panel.ts';
import { label, text } from './text.ts';

interface TabsProps extends NodeProps {
  /** of all buttons together */
  size: readonly [width: number, height: number];
}

/**
 * A row of tab buttons, the first one selected, that covers the upper edge of its views by a few units. An empty title
 * is for the view to write.
 */
export function tabs(
  name: string,
  props: TabsProps,
  titles: readonly (TextKey | '')[],
  viewNodes: readonly Node[],
  type = TabViewNew,
): TabViewNew {
  const [width, height] = props.size;
  const each = width / titles.length;
  const buttons = titles.map((key, i) => tabButton(key, each * (i + 0.5) - width / 2, each - 8, height));
  const made = make(type, { viewNodes, defaultTabBtn: buttons[0]! });
  node(name, props, [
    made,
    node(
      'buttons',
      {},
      buttons.map((button) => button.node),
    ),
  ]);
  return made;
}

function tabButton(key: TextKey | '', x: number, width: number, height: number): ButtonHelperTabButton {
  const face = (name: string, selected: boolean) => {
    const color = selected ? colors.brown : colors.white;
    const look = { fontSize: 28, color, overflow: 'shrink' } as const;
    const title = key ? text(key, { ...look, wrap: width - 30 }) : label('', look);
    return node(name, { size: [width, height] }, [
      sliced(selected ? 'ui/tab_on' : 'ui/tab_off'),
      node('name', { y: -2, size: [width - 30, height - 24] }, title),
    ]);
  };
  const [on, off] = [face('on', true), face('off', false)];
  const [nameOn, nameOff] = [on.findComponent(Label)!, off.findComponent(Label)!];
  const made = make(ButtonHelperTabButton, { on, off, nameOn, nameOff });
  node(key || 'tab', { x, size: [width, height] }, [make(ButtonFixed, { pressedScale: 0.97 }), made, off, on]);
  return made;
}
