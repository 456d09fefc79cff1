/*
 * Builds the node trees around a RewardItem or a subclass of it, in a full and a small form. Both
 * take one sprite per kind of reward from pictures(), stack them in the same spot and pass them to
 * the component, whose setters fill the one that is needed.
 */
import type { NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { PlayerAvatarFrame } from '../../ui/pictures/PlayerAvatarFrame.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { RewardItem } from './RewardItem.ts';

const SIZE = 150;
const ICON = 108;

/** Pictures for all kinds of rewards, of which an item shows one at a time. */
function pictures(size: number, y = 0) {
  const sprite = (name: string) => {
    const made = make(Sprite);
    node(name, { size: [size, size], y }, [made]);
    return made;
  };
  const avatarFrame = make(PlayerAvatarFrame, { avatarFrame: sprite('frame') });
  // The frame component joins the node of its own sprite, so it has a node like the other icons
  // and can be placed in the tree in the same way.
  avatarFrame.avatarFrame.node.attach(avatarFrame);
  // The keys must match the field names of RewardItem, since they are spread straight into the
  // component's properties.
  return {
    thing: sprite('thing'),
    property: sprite('property'),
    actProp: sprite('act_prop'),
    suitProp: sprite('suit'),
    avatarFrame,
  };
}

/** Any reward in a cell of 150, with its name below. */
export function rewardItemNode(name: string, type: typeof RewardItem) {
  const icons = pictures(ICON);
  const count = label('', {
    fontSize: 36,
    color: colors.white,
    outline: colors.brown,
    align: 'right',
    overflow: 'shrink',
  });
  const reward_name = label('', { fontSize: 26, color: colors.brown, overflow: 'shrink' });
  const info = make(ButtonFixed);
  const bg = node('bg', { size: [SIZE, SIZE] }, [sliced('ui/cell')]);
  // The amount is anchored at its right edge, 10 inside the cell at x = 65, so longer numbers grow
  // to the left. The name stands at y = -97, below the cell's lower edge at -75.
  return node(name, { size: [SIZE, SIZE] }, [
    make(type, { ...icons, count, reward_name, info, bg }),
    bg,
    ...Object.values(icons).map((icon) => icon.node),
    node('count', { x: SIZE / 2 - 10, y: 26 - SIZE / 2, size: [SIZE - 20, 44], anchor: [1, 0.5] }, count),
    node('info', { x: SIZE / 2 - 18, y: SIZE / 2 - 18 }, [
      node('button', { size: [46, 46] }, [info, picture('ui/info')]),
    ]),
    node('name', { y: -SIZE / 2 - 22, size: [SIZE + 20, 34] }, reward_name),
  ]);
}

/** The same without its name and the way to the book, for rows of small cells. */
export function smallRewardItem(
  name: string,
  { size, ...props }: NodeProps & { size: readonly [number, number] },
  type: typeof RewardItem = RewardItem,
) {
  const [side] = size;
  const icons = pictures(side * 0.7, 4);
  // A side of 120 gives a font size of 30; below 96 it stays at 24 to remain readable. The info
  // button, name and background are not passed, so they stay null and RewardItem skips them.
  const count = label('', { fontSize: Math.max(24, side * 0.25), outline: colors.brown, align: 'right' });
  const made = make(type, { ...icons, count });
  node(name, { size, ...props }, [
    made,
    node('back', { size: [SIZE, SIZE], scale: side / SIZE }, [sliced('ui/cell')]), // its corners are too large for a small one
    ...Object.values(icons).map((icon) => icon.node),
    node('count', { x: side / 2 - 8, y: 20 - side / 2, anchor: [1, 0.5] }, count),
  ]);
  // The component is returned rather than its node, which callers reach through it to place the
  // cell.
  return made;
}
