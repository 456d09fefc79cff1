import type { FrameName } from '../../engine/frames.gen.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node, type Part } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { colors } from './colors.ts';
import type { Look } from './text.ts';

export const picture = (frame: FrameName) => make(Sprite, { frame });
/** a picture whose middle fills its node, whatever the size */
export const sliced = (frame: FrameName) => make(Sprite, { frame, kind: 'sliced' });

/** how the title of a panel is written */
export const titleLook: Look = { fontSize: 46, color: colors.white, outline: colors.violet, overflow: 'shrink' };
/** a text on a panel; with a width in `wrap` it breaks there */
export const bodyLook: Look = { fontSize: 28, color: colors.brown };

interface PanelProps extends NodeProps {
  size: readonly [width: number, height: number];
  /** such as text(KEY, titleLook) */
  title?: Label;
  /** from closeButton() */
  closeBtn?: Button;
}

/** The body of a popup with its title on the upper edge and the close button in its corner. */
export function panel({ title, closeBtn, ...props }: PanelProps, parts: readonly Part[] = []): Node {
  const [width, height] = props.size;
  const titleWidth = Math.min(460, width - 170);
  const top = height * (1 - (props.anchor?.[1] ?? 0.5));
  return node('panel', props, [
    sliced('ui/panel'),
    make(BlockInput),
    ...parts,
    ...(title
      ? [
          node('title_back', { y: top - 14, size: [titleWidth, 112] }, [sliced('ui/title')]),
          node('title', { y: top - 8, size: [titleWidth - 96, 62] }, title),
        ]
      : []),
    ...(closeBtn ? [moved(closeBtn.node, width / 2 - 34, top - 34)] : []),
  ]);
}

const moved = (node: Node, x: number, y: number) => Object.assign(node, { x, y });

/** A sunken area on a panel. */
export const inset = (name: string, props: NodeProps, parts: readonly Part[] = []) =>
  node(name, props, [sliced('ui/panel_inner'), ...parts]);
