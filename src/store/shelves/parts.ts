import '../../engine/frames/store.gen.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { type Look, label } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { rewardItemNode } from '../../wallet/rewards/rewardItemParts.ts';

// What the shelves and the deals are built from.

/** A cell for what a good contains, in a node of its own that hides it. The good's name says enough. */
export function content(name: string, props: NodeProps): { box: Node; item: RewardItem } {
  const cell = rewardItemNode('item', RewardItem);
  const item = cell.getComponent(RewardItem)!;
  item.reward_name!.node.destroy();
  item.reward_name = null;
  return { box: node(name, props, [cell]), item };
}

/** A small clock with the time that is left. */
export function clock(
  name: string,
  props: NodeProps,
  look: Look = { color: colors.brown },
): { box: Node; time: Label } {
  const time = label('', { fontSize: 26, align: 'left', ...look });
  const box = node(name, props, [
    node('picture', { x: -60, size: [36, 36] }, [picture('icon/clock')]),
    node('time', { x: -36, anchor: [0, 0.5] }, time),
  ]);
  return { box, time };
}

/** The red seal with what a good's discount is. */
export function smallSeal(props: NodeProps): { box: Node; text: Label } {
  const text = label('', { fontSize: 30, color: colors.white, outline: 0x95222f, overflow: 'shrink' });
  const box = node('discount', { size: [96, 96], ...props }, [
    picture('store/discount'),
    node('text', { angle: -10, size: [78, 40] }, text),
  ]);
  return { box, text };
}

/** The full price, struck through. */
export function fullPrice(props: NodeProps): { box: Node; text: Label } {
  const text = label('', { fontSize: 26, color: colors.soft });
  const line = node('line', { size: [0, 3] }, [
    make(Widget, { left: -5, right: -5 }),
    make(Sprite, { frame: 'ui/white', kind: 'sliced', color: colors.soft }),
  ]);
  return { box: node('old_price', props, [text, line]), text };
}
