// Kinds of things that tests put on a board, by the names under which players know them.

export const CANDY = 1;
export const NOTE = 11;
export const MARACAS = 12;
export const DUST = 21;
export const DUST_PILE = 22;
export const CRYSTALS = 23;
export const POCKET = 24;
export const FEATHER = 31;
export const BLUE_FEATHER = 32;
/** the top of its chain, which goes on with a leaf */
export const FEATHER_PEN = 33;
export const LEAF = 34;
export const HERB = 35;
export const GOLDEN_CLOVER = 37;
export const POTTED_HERB = 38;
export const MAILBOX = 52;
/** of a spell book */
export const PAGE = 132;
/** two of them make a nest */
export const PEACOCK = 63;
export const NEST = 64;
export const HUT = 99;
/** two of them lead to a boat, the first of a chain and a producer */
export const RAINBOW = 126;
export const TWO_COINS = 521;
export const STACK_OF_COINS = 522;
export const HEAP_OF_COINS = 523;
/** fills a producer up */
export const CHARM = 570;
/** shortens one producer's wait */
export const TIMER = 580;
/** opens by itself after a while */
export const SILK_BAG = 800;
export const OPENED_BAG = 850;
/** cut a thing in two */
export const SCISSORS = 900;
export const CAMERA = 903;
/** halves the waiting around it */
export const WIND_CHIME = 906;
/** a present for everybody who brings it the lots that it calls */
export const CRYSTAL_BALL = 2051;
export const AWAKE_BALL = 2052;
export const LOTS = [2401, 2402, 2403] as const;
