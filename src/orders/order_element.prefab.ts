/*
 * Builds one cell of an order card and hands its parts to OrderElement. Glow and tick start
 * hidden, and the icon has no frame yet.
 */
import { Animation } from '../engine/motion/Animation.ts';
import { pop } from '../engine/motion/clips.ts';
import { make, node, prefab } from '../engine/prefab.ts';
import { Sprite } from '../engine/Sprite.ts';
import { Button } from '../engine/ui/Button.ts';
import { colors } from '../ui/widgets/colors.ts';
import { picture } from '../ui/widgets/panel.ts';
import { label } from '../ui/widgets/text.ts';
import OrderElement from './OrderElement.ts';

/** A thing on an order card, how many of it are there, and a tick when these are enough. */
export default prefab(() => {
  const icon = make(Sprite);
  // Sits on the tick's own node, so the pop moves the tick and not the icon.
  const hook = make(Animation, { clips: { pop: pop(0.35) } });
  const btnInfo = make(Button);
  const count = label('0/1', { fontSize: 26, outline: colors.brown });
  const okBG = node('ok', { size: [96, 96], active: false }, [make(Sprite, { frame: 'effect/glow', color: 0xb6ec7a })]);
  // Groups icon, glow and tick in one node, so they can be moved together while the count stays
  // put.
  const thing = node('thing', { y: 13 }, [
    okBG,
    node('icon', { size: [68, 68] }, [icon]),
    node('hook', { x: 25, y: 21, size: [36, 36], active: false }, [picture('ui/done'), hook]),
  ]);
  return node('element', { size: [84, 92] }, [
    make(OrderElement, { okBG, hook, btnInfo, icon, thing, count }),
    btnInfo,
    thing,
    node('count', { y: -34 }, count),
  ]);
});
