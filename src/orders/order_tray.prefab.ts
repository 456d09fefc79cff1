import '../engine/frames/activities.gen.ts';
import '../engine/frames/orders.gen.ts';
import type { ComponentClass, Props } from '../engine/Component.ts';
import { Animation } from '../engine/motion/Animation.ts';
import { pop } from '../engine/motion/clips.ts';
import { type ParticleData, Particles } from '../engine/motion/Particles.ts';
import { Skeleton } from '../engine/motion/Skeleton.ts';
import type { Node } from '../engine/Node.ts';
import { make, node, prefab } from '../engine/prefab.ts';
import { Sprite } from '../engine/Sprite.ts';
import { Layout } from '../engine/ui/Layout.ts';
import { ButtonFixed } from '../ui/buttons/ButtonFixed.ts';
import { colors } from '../ui/widgets/colors.ts';
import { picture, sliced } from '../ui/widgets/panel.ts';
import { label } from '../ui/widgets/text.ts';
import { buttonClips, cardClips, hops, readySpine } from './cardClips.ts';
import crystal from './crystal.prefab.ts';
import { OrderGuest } from './OrderGuest.ts';
import { OrderTray } from './OrderTray.ts';

export const CARD = { width: 188, height: 200 };
/** the card's face, and how high it hangs */
const board = [CARD.width, 134] as const;
const HANGS = -16;
const PAY = -75;

const amount = (color: number = colors.brown) => label('0', { fontSize: 30, outline: color });

const hearts: ParticleData = {
  count: 7,
  over: 0.25,
  life: [0.7, 1.1],
  speed: [90, 190],
  direction: [50, 130],
  drag: 0.5,
  radius: 34,
  scale: [0.45, 0.95],
  shrink: 0.7,
  turn: [-18, 18],
};

function guest() {
  const figure = make(Sprite);
  const hop = make(Animation, { clips: { hops } });
  const name = label('', { fontSize: 24, color: colors.violet, overflow: 'shrink' });
  const thanks = label('', { fontSize: 24, color: colors.brown, overflow: 'shrink', wrap: 166 });
  const speech = node('speech', { y: HANGS - 16, size: [CARD.width, 166], active: false }, [
    sliced('order/card'),
    make(Animation, { clips: { pop: pop(0.25) }, playOnLoad: true }),
    node('name', { y: 46, size: [166, 30] }, name),
    node('thanks', { y: -16, size: [172, 90] }, thanks),
  ]);
  const joy = make(Particles, { frame: 'effect/heart', data: hearts, playOnLoad: false });
  const made = make(OrderGuest, { figure, hop, speech, joy, lbName: name, lbThanks: thanks });
  node('guest', { y: 60 }, [made, node('figure', { size: [112, 112] }, [figure, hop]), node('joy', { y: 30 }, [joy])]);
  return made;
}

/** What a card of another kind adds: parts beside the usual ones, and how much wider it is at the left. */
interface Additions {
  parts?: readonly Node[];
  left?: number;
}

/**
 * A guest at the fence, and a card with what he wants and pays.
 * @param name not "order_tray" for other kinds: by that the first common card is found
 */
export function orderCard<Tray extends OrderTray>(
  name: string,
  type: ComponentClass<Tray>,
  extra: Omit<Props<Tray>, keyof Props<OrderTray>>,
  { parts = [], left = 0 }: Additions = {},
): Node {
  const commit = make(ButtonFixed);
  const commitAni = make(Animation, { clips: buttonClips });
  const orderSp = make(Skeleton, { data: readySpine });
  const ani = make(Animation, { clips: cardClips });
  const [count, countPass, point] = [amount(), amount(), amount(colors.violet)];
  const who = guest();

  const thingContent = node('thing', { y: 4, size: [0, 92] }, [make(Layout, { kind: 'row', grows: true })]);
  const crystal_top = node('crystal_top', { y: PAY }, [
    node('icon', { x: -26, size: [42, 42] }, [picture('property/1-1')]),
    node('count', { x: 20 }, count),
  ]);
  const crystalTopPass = node('crystal_top_pass', { y: PAY, active: false }, [
    node('icon', { x: -62, size: [42, 42] }, [picture('property/1-1')]),
    node('count', { x: -24 }, countPass),
    node('pass', { x: 20, size: [44, 44] }, [picture('hud/pass')]),
    node('point', { x: 58 }, point),
  ]);
  // the hint finger finds the button by this path
  const control = node('lay_node', {}, [
    node('ctrl', {}, [
      node('commit', { y: PAY, size: [172, 66], active: false }, [commit, commitAni, sliced('ui/button_green')]),
    ]),
  ]);
  const card = node('order_tray', { x: left + CARD.width / 2 }, [
    ani,
    who.node,
    node('card', { y: HANGS, size: board }, [sliced('order/card')]),
    node('ready', { y: HANGS, active: false }, [
      orderSp,
      node('card', { size: board }, [sliced('order/card_ready')]),
      node('shine', { size: [250, 220] }, [make(Sprite, { frame: 'effect/glow', color: 0xe9ffb0 })]),
    ]),
    thingContent,
    node('pay', { y: PAY, size: [168, 46] }, [sliced('ui/counter')]),
    control,
    crystal_top,
    crystalTopPass,
    ...parts,
    who.speech,
  ]);
  return node(name, { size: [left + CARD.width, CARD.height], anchor: [0, 0.5] }, [
    make(type, {
      count,
      countPass,
      point,
      commit,
      commitAni,
      thingContent,
      ani,
      orderSp,
      card,
      item: crystal,
      crystal_top,
      crystalTopPass,
      guest: who,
      ...extra,
    } as unknown as Props<Tray>),
    card,
  ]);
}

export default prefab(() => orderCard('order_tray', OrderTray, {}));
