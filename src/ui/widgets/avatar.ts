import '../../engine/frames/social.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { PlayerAvatarFrame } from '../pictures/PlayerAvatarFrame.ts';
import { SizeLimitedScaler } from '../SizeLimitedScaler.ts';
import { picture } from './panel.ts';

const heads: readonly FrameName[] = [
  'avatar/head',
  'avatar/fox',
  'avatar/panda',
  'avatar/rabbit',
  'avatar/cat',
  'avatar/hamster',
  'avatar/koala',
  'avatar/frog',
];
/** What stands for a player without a picture, always the same for one name. */
export function headOf(name: string): FrameName {
  const number = /\d+$/.exec(name)?.[0]; // a nameless player is called by his number, in words of any language
  const sum = [...(number ?? name)].reduce((sum, letter) => sum + letter.codePointAt(0)!, 0);
  return heads[sum % heads.length]!;
}

/** A player's picture in its frame; `side` is that of the frame. */
export function avatar(
  side: number,
  props: NodeProps = {},
): { node: Node; scaler: SizeLimitedScaler; frame: PlayerAvatarFrame } {
  const head = side * 0.6; // so that the corners of a photo stay behind the frame
  const scaler = make(SizeLimitedScaler, { limitedWidth: head, limitedHeight: head });
  const border = picture('prop_icon/prop_5_1_1');
  const frame = make(PlayerAvatarFrame, { avatarFrame: border });
  const made = node('avatar', { size: [side, side], ...props }, [
    node('back', { size: [side * 0.7, side * 0.7] }, [picture('ui/circle')]),
    node('picture', { size: [head, head] }, [make(Sprite, { frame: 'avatar/head' }), scaler]),
    node('frame', { size: [side, side] }, [border, frame]),
  ]);
  return { node: made, scaler, frame };
}
