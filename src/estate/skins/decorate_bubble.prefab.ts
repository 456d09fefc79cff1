import '../../engine/frames/activities.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { beat, pop, vanish } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { DecorateBubble } from './DecorateBubble.ts';

/** A brush in a bubble; its tail points to the unit. */
export default prefab(() => {
  const anim = make(Animation, {
    clips: { anim_tanchu_001_in: pop(0.35), anim_tanchu_002_dianji: beat(0.3), anim_tanchu_003_out: vanish(0.3) },
  });
  const btn = make(ButtonFixed);
  const complete = node('complete', { x: 40, y: 134, size: [50, 50], active: false }, [picture('ui/done')]);
  return node('decorate_bubble', { size: [140, 150], anchor: [0.5, 0] }, [
    btn,
    make(DecorateBubble, { anim, btn, complete }),
    node('bubble', { size: [140, 146], anchor: [0.5, 0] }, [
      anim,
      picture('ui/hint_bubble'),
      node('brush', { y: 84, size: [88, 88] }, [picture('hud/decorate')]),
      complete,
    ]),
  ]);
});
