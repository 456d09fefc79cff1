import { Animation } from '../../engine/motion/Animation.ts';
import { clip, endless, pop, vanish } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { GiftControl } from './GiftControl.ts';

const arrive = clip('in', 0.35, {
  y: [
    [0, 260],
    [0.7, -6, 'quadIn'],
    [1, 0, 'quadOut'],
  ],
  angle: [
    [0, -20],
    [0.7, 4],
    [1, 0],
  ],
  opacity: [
    [0, 0],
    [0.3, 1],
  ],
});
const beckon = endless(
  clip('loop', 0.9, {
    y: [
      [0, 0],
      [0.5, -9],
      [1, 0],
    ],
  }),
);

/** A thing that waits to be placed. */
export default prefab(() => {
  const gift_icon = make(Sprite);
  const giftBtn = make(ButtonFixed);
  const anima = make(Animation, { clips: { anim_node_001_in: arrive, anim_node_002_out: vanish(0.25) } });
  const arrowAni = make(Animation, {
    clips: { anim_jiantou_001_in: pop(0.25), anim_jiantou_002_loop: beckon, anim_jiantou_003_out: vanish(0.2) },
  });
  return node('node', {}, [
    node('gift', { size: [100, 112] }, [
      make(GiftControl, { gift_icon, giftBtn, anima, arrowAni }),
      anima,
      giftBtn,
      sliced('ui/cell'),
      node('icon', { y: 3, size: [82, 82] }, [gift_icon]),
      node('arrow', { y: 78, active: false }, [
        arrowAni,
        node('tip', { angle: 90 }, [make(Sprite, { frame: 'ui/arrow', color: 0xff8f1f })]),
      ]),
    ]),
  ]);
});
