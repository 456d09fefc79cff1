import { make, node, prefab } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { boardView } from '../screen/board.ts';
import circle from '../screen/circle.prefab.ts';
import { Hover } from '../screen/Hover.ts';
import { ThingPool } from './ThingPool.ts';
import thing from './thing_ui.prefab.ts';

/** A board alone, to look at things in all their states. */
export default prefab(() => {
  const hover = node('hover_layer', {});
  return node('states', {}, [
    node('background', { size: [1250, 2000] }, [picture('scene/board')]),
    make(ThingPool, { thing, hover }),
    boardView().node,
    node('circle_layer', {}, [make(Hover, { fx_circle_prefab: circle })]),
    hover,
  ]);
});
