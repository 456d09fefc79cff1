import { prefab } from '../../engine/prefab.ts';
import { hintDialog } from '../../ui/hintDialog.ts';
import { advertChoice } from './advertCells.ts';

export default prefab(() => hintDialog(advertChoice()));
