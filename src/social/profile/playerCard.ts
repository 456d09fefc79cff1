/*
 * Builds the player's picture with his name, and the card that sets them beside his id and an edit
 * button. playerInfo wires picture, loader and name into a PlayerInfo, and playerCard passes that
 * on to SettingSelfInfoView. Both return the PlayerInfo along with the node, as neither calls
 * fetchInfo and that is left to the caller.
 */
import '../../engine/frames/social.gen.ts';
import type { NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import { avatar } from '../../ui/widgets/avatar.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { PlayerInfo } from './PlayerInfo.ts';
import { SettingSelfInfoView } from './SettingSelfInfoView.ts';

/** The player's head with his name, which stands where `name` says. @param side of the head */
export function playerInfo(side: number, name: NodeProps & { fontSize: number }) {
  // The font size belongs to the label and the rest to its node. A place with an anchor gets text
  // aligned to the left, one without is centred.
  const { fontSize, ...place } = name;
  const nick = label('', {
    fontSize,
    color: colors.brown,
    overflow: 'shrink',
    align: place.anchor ? 'left' : 'center',
  });
  const head = avatar(side);
  const imgLoader = make(ImageLoader);
  // The loader shows its picture in the sprite that the head already has, so no second one is
  // needed.
  imgLoader.render = head.scaler.node.getComponent(Sprite);
  const info = make(PlayerInfo, { imgLoader, nick, avatarFrame: head.frame });
  const made = node('player_info', {}, [info, imgLoader, head.node, node('nick', place, nick)]);
  return { node: made, info };
}

const HEAD = 128;
/** Who plays, with the way to frames and pets. */
export function playerCard(width: number) {
  // Positions count from the card's centre. At a width of 600 this is -300, the head's centre is
  // -300 + 64 + 6 = -230, and the name starts 78 further right at -152.
  const left = -width / 2;
  const player = playerInfo(HEAD, { x: HEAD / 2 + 14, y: 24, size: [width - 280, 50], anchor: [0, 0.5], fontSize: 36 });
  player.node.x = left + HEAD / 2 + 6;
  // Two buttons, since each sits on a node of its own: one over the picture, one at the edit sign.
  const [btnEdit, btnAvatar] = [make(ButtonFixed), make(ButtonFixed)];
  const id = label('', { fontSize: 28, color: colors.soft, align: 'left' });
  const dot = redDot({ x: 36, y: 32, active: false });
  const view = make(SettingSelfInfoView, { payerInfo: player.info, btnEdit, btnAvatar, redDot: dot, id });
  // The node over the picture repeats the head's x and size, so a change to either must be made in
  // both places.
  const made = node('player_card', { size: [width, HEAD + 16] }, [
    view,
    player.node,
    node('over_picture', { x: left + HEAD / 2 + 6, size: [HEAD, HEAD] }, [btnAvatar]),
    inset('id_back', { x: left + HEAD + 20 + 110, y: -26, size: [220, 46] }, [
      node('caption', { x: -82, size: [40, 40] }, label('ID', { fontSize: 26, color: colors.soft })),
      node('id', { x: -56, size: [150, 40], anchor: [0, 0.5] }, id),
    ]),
    node('edit', { x: -left - 58, size: [92, 92] }, [btnEdit, picture('profile/edit'), dot]),
  ]);
  return { node: made, player: player.info };
}
