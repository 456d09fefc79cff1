/*
 * Lays out one cell of the frame list. The parts are made first, so that the same objects can be
 * handed to AvatarFrameSettingItem and placed in the tree. The three marks start hidden, and the
 * popup switches them on later through the item's fields.
 */
import '../../engine/frames/social.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { PlayerAvatarFrame } from '../../ui/pictures/PlayerAvatarFrame.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { AvatarFrameSettingItem } from './AvatarFrameSettingItem.ts';

const SIDE = 160;

export default prefab(() => {
  const btn = make(ButtonFixed, { pressedScale: 0.95 });
  const border = picture('prop_icon/prop_5_1_1');
  const avatarFrame = make(PlayerAvatarFrame, { avatarFrame: border });
  // At 172 against the cell's 160 it stands out by 6 on each side.
  const selected = node('selected', { size: [SIDE + 12, SIDE + 12], active: false }, [sliced('ui/selected')]);
  const done = node('worn', { x: 54, y: -52, size: [58, 50], active: false }, [picture('ui/check')]);
  // Its left edge lies at -42 - 42 = -84 before the tilt, so it reaches 4 beyond the cell's edge
  // at -80.
  const newIcon = node('new', { x: -42, y: 60, size: [84, 42], angle: 8, active: false }, [
    sliced('ui/button_red'),
    node('word', { y: 3, size: [66, 32] }, [
      label(textOf(['新', 'NEW']), { fontSize: 24, color: colors.white, overflow: 'shrink' }),
    ]),
  ]);
  return node('avatar_frame_setting_item', { size: [SIDE, SIDE] }, [
    btn,
    make(AvatarFrameSettingItem, { selected, avatarFrame, newIcon, done, btn }),
    sliced('ui/cell'),
    selected,
    node('frame', { size: [136, 136] }, [border, avatarFrame]),
    done,
    newIcon,
  ]);
});
