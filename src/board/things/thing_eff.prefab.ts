import { Animation } from '../../engine/motion/Animation.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { cellEffects, WATCH, watchClips } from './effects.ts';
import { SparkThrower } from './SparkThrower.ts';
import { ThingEff } from './ThingEff.ts';

export default prefab(() => {
  const fx_skeleton = make(Skeleton, { data: cellEffects });
  const fx_spine = node('fx_spine', { active: false }, [fx_skeleton, make(SparkThrower)]);
  const watch = node(WATCH, { x: 28, y: 28, size: [44, 44], active: false }, [
    picture('thing/114-2'),
    make(Animation, { clips: watchClips }),
  ]);
  return node('thing_eff', {}, [make(ThingEff, { fx_spine, fx_skeleton, AniNode: [watch] }), fx_spine, watch]);
});
