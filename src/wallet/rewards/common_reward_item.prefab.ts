/*
 * Builds the node tree of one large reward cell and hands its scaler, label and animation to
 * CommonRewardItem. The clips move the nodes by name, so renaming 'icon' or 'light' means changing
 * the clips as well.
 */
import { Animation } from '../../engine/motion/Animation.ts';
import type { Clip } from '../../engine/motion/Clip.ts';
import { float, on, pop, sway, together } from '../../engine/motion/clips.ts';
import { burst, Particles } from '../../engine/motion/Particles.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { CommonRewardItem } from './CommonRewardItem.ts';

const sparks = burst({
  count: 12,
  colors: [0xffe27a, 0xffffff, 0xffb13d],
  speed: [260, 560],
  life: [0.35, 0.6],
  scale: [0.35, 0.8],
  radius: 50,
});
const arrive: Clip = { ...pop(0.32), name: 'in' };
/**
 * The icon floats while the light sways, each addressed by the name of its child node.
 */
const hover: Clip = { ...together(on('icon', float(2.4, 7)), on('light', sway(6, 14))), name: 'loop' };

/** A reward with its light behind it. */
export default prefab(() => {
  const slsItem = make(SizeLimitedScaler);
  const lbNum = label('', { fontSize: 60, color: colors.white, outline: colors.brown });
  // The order of the keys matters: playAppear takes the first clip as the entrance and the second
  // as the one that goes on afterwards.
  const anim = make(Animation, { clips: { in: arrive, loop: hover } });
  return node('common_reward_item', {}, [
    make(CommonRewardItem, { slsItem, lbNum, anim }),
    anim,
    node('light', { size: [300, 300], opacity: 200 }, [picture('reward/glow')]),
    node('sparks', {}, [make(Particles, { data: sparks, frame: 'effect/spark' })]),
    node('icon', {}, [make(Sprite), slsItem]),
    node('number', {}, lbNum),
  ]);
});
