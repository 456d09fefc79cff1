import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node, type Part } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { SizeLimitedScaler } from '../SizeLimitedScaler.ts';
import { colors } from './colors.ts';
import { picture, sliced } from './panel.ts';
import { label } from './text.ts';

interface CellProps extends NodeProps {
  size: readonly [width: number, height: number];
}

/** The frame of a reward: its picture fits the scaler on "icon", its number stands on "count" in the corner. */
export function rewardCell(name: string, props: CellProps, parts: readonly Part[] = []): Node {
  const [width, height] = props.size;
  const scaler = make(SizeLimitedScaler, { limitedWidth: width * 0.7, limitedHeight: height * 0.7 });
  return node(name, props, [
    sliced('ui/cell'),
    node('icon', { y: 4 }, [make(Sprite), scaler]),
    node(
      'count',
      { x: width / 2 - 12, y: 24 - height / 2, anchor: [1, 0.5] },
      label('', { fontSize: Math.round(height * 0.24), outline: colors.brown, align: 'right' }),
    ),
    ...parts,
  ]);
}

/** The mark of something new or to be claimed. */
export const redDot = (props: NodeProps = {}) => node('red_dot', props, [picture('ui/dot')]);
