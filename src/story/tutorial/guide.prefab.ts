import '../../engine/frames/people.gen.ts';
import { RichText } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { clip, pop } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Button } from '../../engine/ui/Button.ts';
import { figureParts } from '../../ui/figure.ts';
import { portraits } from '../../ui/people.gen.ts';
import { layer } from '../../ui/widgets/layer.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { finger } from '../guides/finger.ts';
import { darkWindow } from '../guides/window.ts';
import { guideStepCfg, LAST_STEP } from './GuideStep.ts';
import { NoviceGuideManager } from './NoviceGuideManager.ts';
import { NoviceStep } from './NoviceStep.ts';

const TIP = [774, 212] as const;
const DOG = 178;
/** from the panel's edges to the mascot, who sits on its lower rim */
const [LEFT, BELOW] = [42, 27];

const ORDERS = [8, 13];
const LIFTED = [0, 8];
const step = (index: number): NoviceStep => {
  const touch = node('touch', {});
  const noviceTip = node('tip', {});
  const btn_trigger = ORDERS.includes(index) ? make(Button, { pressedScale: 1 }) : null;
  const made = make(NoviceStep, {
    index,
    touch,
    noviceTip,
    btn_trigger,
    isHighLight: LIFTED.includes(index),
    lucencyMask: !btn_trigger,
  });
  node(`step_${index}`, {}, [made, touch, noviceTip, ...(btn_trigger ? [node('trigger', {}, [btn_trigger])] : [])]);
  return made;
};

function tip() {
  const { bust, looks } = portraits.dog;
  const [width = 0, height = 0] = bust.size!;
  const [x = 0.5, y = 0.5] = bust.anchor!;
  const scale = DOG / width;
  const dog = { x: LEFT + x * DOG - TIP[0] / 2, y: BELOW + y * height * scale - TIP[1] / 2, scale };
  const tipTxt = make(RichText, { fontSize: 33, align: 'left', wrap: TIP[0] - DOG - LEFT - 56, lineHeight: 42 });
  const tipNode = make(Animation, { clips: { anim_tip_001_in: pop(0.3) } });
  node('tip', { size: TIP, active: false }, [
    tipNode,
    sliced('ui/panel'),
    node('dog', dog, [
      node('bust', { size: [width, height], anchor: [x, y] }, [picture(bust.picture!), ...figureParts(looks.happy!)]),
    ]),
    node('words', { x: LEFT + DOG + 8 - TIP[0] / 2, anchor: [0, 0.5] }, [tipTxt]),
  ]);
  return { tipNode, tipTxt };
}

function pointer() {
  const hand = finger();
  hand.node.active = true;
  const finger_light = make(Animation, {
    clips: {
      anim_xinshou_tuowei: clip('anim_xinshou_tuowei', 0.8, {
        opacity: [
          [0, 0],
          [0.35, 1],
          [0.65, 1],
          [1, 0],
        ],
      }),
    },
  });
  const light = node('light', { size: [150, 150], opacity: 0 }, [
    finger_light,
    make(Sprite, { frame: 'effect/glow', color: 0xfff2a8 }),
  ]);
  return { finger: hand, finger_light, fingerRoot: node('finger_root', { active: false }, [light, hand.node]) };
}

/** The first-login tutorial, over all of the game. */
export default prefab(() => {
  const configs = guideStepCfg.slice(0, LAST_STEP).map((_, index) => step(index));
  const maskRect = darkWindow();
  maskRect.node.active = false;
  const maskTouch = node('mask_touch', {});
  const touches = layer('touches', [make(BlockInput)]);
  const highLightParent = layer('high_light');
  const reSetMask = node('reset_mask', {});
  const shown = tip();
  const pointing = pointer();
  return layer('guide', [
    make(NoviceGuideManager, {
      configs,
      maskRect,
      maskTouch,
      touches,
      highLightParent,
      reSetMask,
      ...shown,
      ...pointing,
    }),
    maskRect.node,
    highLightParent,
    touches, // above what shines, or taps would reach all of an order's card
    maskTouch,
    layer(
      'steps',
      configs.map(({ node }) => node),
    ),
    shown.tipNode.node,
    pointing.fingerRoot,
    reSetMask,
  ]);
});
