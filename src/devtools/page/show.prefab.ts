import { Camera } from '../../engine/Camera.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { Label, RichText } from '../../engine/Label.ts';
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { jump, on, rise, together, withEvent } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { Layer } from '../../engine/Node.ts';
import { Outline } from '../../engine/Outline.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Button } from '../../engine/ui/Button.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { Show } from './Show.ts';

const BROWN = 0x7a4a26;
const sliced = (frame: FrameName) => make(Sprite, { frame, kind: 'sliced' });

const cell = (frame: FrameName, x: number, look: Partial<Sprite> = {}) =>
  node('cell', { x, size: [120, 120] }, [
    sliced('ui/cell'),
    node('thing', { size: [86, 86] }, [make(Sprite, { frame, ...look })]),
  ]);

const row = (frame: FrameName, i: number) =>
  node('row', { size: [560, 116] }, [
    sliced('ui/cell'),
    node('thing', { x: -220, size: [84, 84] }, [make(Sprite, { frame })]),
    node('name', { x: -150, anchor: [0, 0.5] }, [
      make(RichText, {
        text: `Level <color=#d2691e>${i + 1}</color> · 第<color=#d2691e>${i + 1}</color>级`,
        fontSize: 30,
        color: BROWN,
      }),
    ]),
    node('ring', { x: 220, size: [72, 72] }, [make(Sprite, { frame: 'ui/check', grayscale: i > 3 })]),
  ]);

/** a duck that hops, its chick after it, and tells when it lands */
const hopping = {
  animations: {
    hop: withEvent(together(on('duck', jump(1.2, 60)), on('chick', jump(1.2, 30))), { at: 0.85, emit: 'landed' }),
  },
  parts: () => [
    node('duck', { size: [110, 110] }, [make(Sprite, { frame: 'thing/7-6' })]),
    node('chick', { x: 96, y: -24, size: [64, 64] }, [make(Sprite, { frame: 'thing/7-3' })]),
  ],
};

/** What the engine can draw and do, on one screen: it answers fingers and mouse. */
export default prefab(() => {
  const garden = make(Camera, { layers: Layer.Estate, priority: -1 });
  const back = node('garden', {}, [make(Sprite, { frame: 'scene/board' })]);
  back.setLayerRecursive(Layer.Estate);

  const clicks = make(Label, { text: '0', fontSize: 44 });
  const button = make(Button);
  const star = node('star', { size: [110, 110] }, [make(Sprite, { frame: 'property/2-1' })]);
  const clock = make(Sprite, { frame: 'thing/1-9', kind: 'filled', fill: 'radial', fillRange: 0.7 });
  const duck = node('duck', { x: -40 }, [make(Skeleton, { data: hopping, animation: 'hop' })]);
  const splash = make(Animation, { clips: { rise: rise(0.8, 50) }, playOnLoad: true });
  const content = node('content', { y: 265, size: [560, 100], anchor: [0.5, 1] }, [
    make(Layout, { kind: 'column', gap: 12, grows: true }),
    ...Array.from({ length: 9 }, (_, i) => row(`thing/12-${i + 1}` as FrameName, i)),
  ]);

  return node('show', {}, [
    make(Show, { button, clicks, star, clock, garden, duck, splash }),
    node('garden_camera', {}, [garden]),
    back,
    node('panel', { y: -20, size: [720, 1060] }, [sliced('ui/panel')]),
    node('title_back', { y: 496, size: [520, 112] }, [sliced('ui/title')]),
    node('title', { y: 502 }, [
      make(RichText, {
        text: '<outline color=#632897>Hello <color=#fff508>Garden</color> 你好<color=#fff508>花园</color></outline>',
        fontSize: 44,
      }),
    ]),
    node('things', { y: 360 }, [
      cell('thing/12-10', -270),
      cell('thing/12-10', -135, { grayscale: true }),
      node('cell', { size: [120, 120] }, [
        sliced('ui/cell'),
        node('cake', { size: [86, 86] }, [make(Sprite, { frame: 'thing/1-9', alpha: 70 })]),
        node('cake', { size: [86, 86] }, [clock]),
      ]),
      cell('thing/1-10', 135, { kind: 'filled', fill: 'vertical', fillRange: 0.6 }),
      cell('thing/1-10', 270, { color: 0x9fd0ff }),
    ]),
    node('list', { y: -10, size: [620, 560] }, [
      sliced('ui/panel_inner'),
      make(ScrollView, { content }),
      node('view', { size: [580, 530] }, [make(Mask), content]),
    ]),
    node('button', { x: 60, y: -400, size: [340, 112] }, [
      button,
      sliced('ui/button_green'),
      node('caption', { x: -30, y: 5 }, [
        make(Label, { text: 'Tap 点击', fontSize: 40 }),
        make(Outline, { color: 0x2c6d14 }),
      ]),
      node('clicks', { x: 110, y: 5 }, [clicks, make(Outline, { color: 0x2c6d14 })]),
    ]),
    node('pond', { y: -620 }, [
      duck,
      node('splash', { x: 200 }, [
        splash,
        make(RichText, { text: '<color=#fff508>Quack!</color> 嘎嘎!', fontSize: 40 }),
        make(Outline, { color: 0x2c6d14 }),
      ]),
    ]),
    node('star_place', { x: -220, y: -410 }, [star]),
  ]);
});
