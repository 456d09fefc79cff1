import { bottleHelp } from '../../activities/bottle/bottleHelp.ts';
import { jigsawHelp } from '../../activities/jigsaw/jigsawHelp.ts';
import { makeupHelp } from '../../activities/makeup/makeupHelp.ts';
import { treasureHelp } from '../../activities/treasure/treasureHelp.ts';
import { cardHelp } from '../../collections/cards/cardHelp.ts';
import { prefab } from '../../engine/prefab.ts';
import { helpShow } from '../../ui/notices/helpShow.ts';

/** A feature with a help button adds its animation here, by the name that its button asks for. */
export default prefab(() =>
  helpShow({
    jigsaw_readme: jigsawHelp,
    wishing_bottle_readme: bottleHelp,
    make_up_passport_readme: makeupHelp,
    act_treasure_readme: treasureHelp,
    card_collection_readme: cardHelp,
  }),
);
