import '../../engine/frames/people.gen.ts';
import { prefab } from '../../engine/prefab.ts';
import { Roles } from '../../estate/stage/Roles.ts';
import { portraitsOfRoles } from '../../story/tachie/portraits.ts';
import { speakers } from '../shared/speakers.ts';
import { ActMakeupBoardGuidePop } from './ActMakeupBoardGuidePop.ts';

const portraitOf = (wanted: Roles) => portraitsOfRoles.find(({ role }) => role === wanted)!.prefab;

export default prefab(() =>
  speakers(
    'act_makeup_board_guide_pop',
    ActMakeupBoardGuidePop,
    { portrait: portraitOf(Roles.Dog), face: 'happy' },
    { portrait: portraitOf(Roles.Girl), face: 'think' },
  ),
);
