import { prefab } from '../../engine/prefab.ts';
import { progressBar } from '../../ui/widgets/bars.ts';

/** Fills while a finger rests on a unit. */
export default prefab(() => progressBar('time_progress_bar', { size: [150, 36] }).node);
