import '../../engine/frames/activities.gen.ts';
import { node, prefab } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';

/** A piece of the bamboo on which the panda climbs. */
export default prefab(() => node('bamboo', { size: [120, 409], anchor: [0.5, 0] }, [picture('treasure/bamboo')]));
