import { prefab } from '../../engine/prefab.ts';
import { hintDialog } from '../../ui/popups/hintDialog.ts';
import { advertChoice } from './advertCells.ts';

export default prefab(() => hintDialog(advertChoice()));
