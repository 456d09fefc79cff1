import { Animation } from '../../engine/motion/Animation.ts';
import { clip, pulse } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { cdRing } from '../hints/cdRing.ts';
import { ThingAnimImp } from './ThingAnimImp.ts';
import { ThingTouch } from './ThingTouch.ts';
import { ThingUI } from './ThingUI.ts';
import { boxClips, bubbleClips, pictureClips, selectClips, shadowClips, speedClips } from './thingClips.ts';

const CELL = [104, 104] as const;

const landing = clip('landing', 0.4, {
  scale: [
    [0, 0.4],
    [1, 1.15, 'quartOut'],
  ],
  opacity: [
    [0, 1],
    [1, 0, 'quadIn'],
  ],
});

const floor = clip('floor', 0.6, {
  scale: [
    [0, 0.35],
    [1, 1.1, 'quartOut'],
  ],
  angle: [
    [0, 0],
    [1, 50, 'quadOut'],
  ],
  opacity: [
    [0.3, 1],
    [1, 0],
  ],
});

/** A thing as a board cell, the bag or the air shows it. */
export default prefab(() => {
  const icon = make(Sprite);
  const landAnim = make(Animation, { clips: { landing } });
  const dibanAni = make(Animation, { clips: { floor } });
  const ani = make(Animation, { clips: pictureClips });
  const bubbleAnim = make(Animation, { clips: bubbleClips });
  const lock2Anim = make(Animation, { clips: boxClips });
  const areaSpeed_Ani = make(Animation, { clips: speedClips, playOnLoad: true });
  const cdTimeDown = cdRing({ x: 30, y: 30 });
  const bubbleTime = label('', { fontSize: 26, outline: 0x4a5fc0 });

  const halo = node('halo', { size: [132, 132], active: false }, [
    make(Sprite, { frame: 'effect/glow', color: 0xffb400 }),
  ]);
  const bubble = node('bubble', { size: [106, 106], active: false }, [
    picture('ui/bubble'),
    node('time', { y: -34 }, bubbleTime),
  ]);
  const veil = node('veil', { size: CELL, active: false }, [picture('ui/veil')]);
  const shadow = node('shadow', { y: -40, size: [96, 40], active: false }, [
    picture('effect/shadow'),
    make(Animation, { clips: shadowClips }),
  ]);
  const lock = node('lock', { active: false }, [
    node('padlock', { x: 30, y: -28, size: [34, 39] }, [picture('ui/padlock')]),
  ]);
  const hedge = make(Sprite);
  const lock2 = node('lock2', { size: CELL, active: false }, [hedge, lock2Anim]);
  const hook = node('hook', { x: 34, y: -34, size: [36, 36], active: false }, [picture('ui/done')]);
  const fillTip = node('fill_tip', { x: -32, y: 32, size: [34, 34], active: false }, [
    picture('ui/needs'),
    make(Animation, { clips: { pulse: pulse() }, playOnLoad: true }),
  ]);
  const select = node('select', { size: [112, 112], active: false }, [
    picture('ui/selected'),
    make(Animation, { clips: selectClips }),
  ]);

  return node('thing_ui', { size: CELL }, [
    make(ThingUI, {
      icon,
      halo,
      clock: cdTimeDown.node,
      select,
      lock,
      veil,
      shadow,
      hook,
      cdTimeDown,
      fillTip,
      ani,
      areaSpeed_Ani,
      lock2,
      hedge,
      lock2Anim,
      bubble,
      bubbleAnim,
      bubbleTime,
    }),
    make(ThingTouch),
    veil,
    shadow,
    node('thing', {}, [
      bubbleAnim,
      node('picture', {}, [
        ani,
        make(ThingAnimImp, { landAnim, dibanAni }),
        node('floor', { size: [200, 200], active: false }, [
          make(Sprite, { frame: 'effect/rays', color: 0xffc22e }),
          dibanAni,
        ]),
        halo,
        node('icon', { size: [96, 96] }, [icon]),
        node('landing', { size: [110, 110], active: false }, [
          make(Sprite, { frame: 'effect/ring', color: 0xffd75a }),
          landAnim,
        ]),
      ]),
      bubble,
    ]),
    lock,
    lock2,
    node('area_speed', { size: [104, 104], active: false }, [
      make(Sprite, { frame: 'effect/swift', color: 0x2fb4ea }),
      areaSpeed_Ani,
    ]),
    cdTimeDown.node,
    fillTip,
    hook,
    select,
  ]);
});
