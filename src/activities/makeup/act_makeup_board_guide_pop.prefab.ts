/*
 * Builds the guide popup on the shared speakers layout with two portraits. The callback receives
 * them in the order of the list, so dog and girl must keep their places.
 */
import '../../engine/frames/people.gen.ts';
import { make, prefab } from '../../engine/prefab.ts';
import { Roles } from '../../estate/stage/Roles.ts';
import { portraitOf } from '../../story/tachie/portraits.ts';
import { speakers } from '../shared/speakers.ts';
import { ActMakeupBoardGuidePop } from './ActMakeupBoardGuidePop.ts';

export default prefab(() =>
  speakers(
    'act_makeup_board_guide_pop',
    [
      { portrait: portraitOf(Roles.Dog), face: 'happy' },
      { portrait: portraitOf(Roles.Girl), face: 'think' },
    ],
    (parts, dog, girl) => make(ActMakeupBoardGuidePop, { ...parts, dog, girl }),
  ),
);
