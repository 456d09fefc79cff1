import { Skeleton } from '../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../engine/prefab.ts';
import { figureParts } from '../ui/figure.ts';
import { clips, mascot } from '../ui/people.gen.ts';
import { Dog } from './Dog.ts';

/** The mascot, sitting in front of the fence. */
export default prefab(() => {
  const data = { parts: () => figureParts(mascot.parts), skins: mascot.skins, animations: clips.mascot };
  const dog = make(Skeleton, { data, animation: 'idle2' });
  const anchor = node('anchor', { y: 70 });
  return node('dog', { size: [112, 200] }, [
    make(Dog, { dog, anchor }),
    node('figure', { y: -96, scale: 0.82 }, [dog, anchor]),
  ]);
});
