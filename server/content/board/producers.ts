import { makeupProducers } from '../activities/makeup.ts';
import { memorialProducers } from '../activities/memorial.ts';

/** One way of producing: how much it holds, how it fills up again, and what comes out with which weight. */
interface Cargo {
  full: number;
  /** what a cool-down adds; a producer without cool-downs stays empty */
  recover?: number;
  /** seconds */
  coolDown?: number;
  products: Record<number, number>;
}

export interface Producer {
  id: number;
  /** a tap costs a point of power */
  power?: true;
  /** an empty one vanishes, or turns into this kind */
  usedUp?: true;
  turnsInto?: number;
  /** on a tap */
  passive?: Cargo;
  /** by itself */
  active?: Cargo;
}

/** The levels of one producer chain: each holds more than the last and gives better things. */
function growing(
  firstId: number,
  cargo: { full: number; recover: number; coolDown: number },
  levels: Record<number, number>[],
): Producer[] {
  return levels.map((products, i) => ({
    id: firstId + i,
    power: true,
    passive: {
      full: Math.round(cargo.full * (1 + i / 4)),
      recover: Math.round(cargo.recover * (1 + i / 4)),
      coolDown: cargo.coolDown,
      products,
    },
  }));
}

const once = (id: number, full: number, products: Record<number, number>): Producer => ({
  id,
  usedUp: true,
  passive: { full, products },
});

export const producers: Producer[] = [
  // Magic pocket: leaves and feathers from the start, later letters, and now and then something sweet
  ...growing(24, { full: 60, recover: 30, coolDown: 120 }, [
    { 34: 55, 35: 20, 31: 17, 49: 8 },
    { 34: 45, 35: 26, 31: 17, 49: 10, 21: 2 },
    { 34: 36, 35: 30, 36: 5, 31: 16, 49: 11, 21: 2 },
    { 34: 28, 35: 32, 36: 10, 31: 13, 32: 3, 49: 11, 1: 3 },
    { 34: 20, 35: 32, 36: 15, 31: 11, 32: 5, 49: 11, 1: 6 },
    { 34: 12, 35: 30, 36: 22, 31: 9, 32: 7, 50: 10, 1: 7, 2: 3 },
    { 35: 28, 36: 28, 37: 8, 32: 14, 50: 10, 1: 6, 2: 6 },
  ]),
  // Owl post: eggs, and the first parts of other producers. It brings no pages, or whoever waits for one would fill his
  // board with post, where hints lead him
  ...growing(52, { full: 8, recover: 4, coolDown: 900 }, [
    { 56: 42, 94: 28, 49: 10, 21: 8, 151: 6 },
    { 56: 34, 94: 28, 21: 8, 151: 12, 179: 8 },
    { 56: 26, 94: 22, 95: 6, 21: 8, 151: 16, 179: 12 },
    { 56: 20, 94: 14, 95: 14, 21: 6, 151: 10, 152: 8, 179: 12, 180: 8 },
  ]),
  // Surprise egg, and the nest that lays them
  once(56, 3, { 1: 40, 146: 25, 31: 20, 65: 15 }),
  { id: 64, active: { full: 2, recover: 1, coolDown: 1800, products: { 56: 1 } } },
  // Garden house
  ...growing(99, { full: 14, recover: 7, coolDown: 900 }, [
    { 104: 54, 114: 13, 119: 14, 127: 9, 65: 10 },
    { 104: 46, 105: 10, 114: 12, 119: 13, 127: 9, 65: 10 },
    { 104: 36, 105: 18, 114: 12, 119: 12, 127: 10, 65: 12 },
    { 104: 32, 105: 24, 106: 4, 114: 12, 119: 8, 127: 8, 65: 12 },
    { 104: 22, 105: 28, 106: 10, 115: 10, 120: 8, 128: 8, 66: 14 },
  ]),
  // Spell book
  ...growing(135, { full: 12, recover: 6, coolDown: 900 }, [
    { 139: 46, 123: 22, 74: 18, 11: 14 },
    { 139: 38, 140: 10, 123: 20, 74: 18, 11: 14 },
    { 139: 28, 140: 16, 123: 16, 74: 20, 11: 14, 84: 6 },
    { 139: 22, 140: 22, 124: 12, 74: 14, 75: 8, 11: 12, 84: 10 },
  ]),
  // Potion workshop
  ...growing(155, { full: 16, recover: 8, coolDown: 900 }, [
    { 161: 64, 172: 28, 84: 8 },
    { 161: 54, 162: 12, 172: 26, 84: 8 },
    { 161: 46, 162: 20, 172: 25, 84: 9 },
    { 161: 38, 162: 28, 172: 20, 173: 6, 84: 8 },
    { 161: 26, 162: 32, 163: 8, 172: 14, 173: 10, 84: 10 },
    { 162: 40, 163: 18, 173: 26, 84: 10, 85: 6 },
  ]),
  // Tailor's shop
  ...growing(182, { full: 16, recover: 8, coolDown: 900 }, [
    { 193: 50, 188: 26, 203: 12, 207: 12 },
    { 193: 42, 194: 10, 188: 23, 203: 12, 207: 13 },
    { 193: 35, 194: 17, 188: 21, 203: 12, 207: 15 },
    { 193: 28, 194: 26, 188: 18, 203: 12, 207: 16 },
    { 193: 18, 194: 30, 195: 6, 189: 16, 203: 12, 207: 18 },
    { 194: 36, 195: 16, 189: 16, 204: 10, 207: 12, 208: 10 },
  ]),
  // Granny's kitchen
  ...growing(214, { full: 16, recover: 8, coolDown: 900 }, [
    { 217: 52, 223: 48 },
    { 217: 42, 218: 12, 223: 38, 224: 8 },
    { 217: 26, 218: 26, 223: 26, 224: 22 },
  ]),
  // Post boats
  ...growing(600, { full: 16, recover: 8, coolDown: 900 }, [
    { 610: 38, 620: 32, 630: 30 },
    { 610: 32, 611: 10, 620: 30, 630: 28 },
    { 610: 20, 611: 20, 620: 18, 621: 14, 630: 16, 631: 12 },
  ]),
  // What is opened once and gone. The vault leaves a piggy bank behind.
  once(510, 4, { 520: 70, 521: 25, 522: 5 }),
  once(511, 7, { 520: 50, 521: 35, 522: 15 }),
  { id: 512, turnsInto: 510, passive: { full: 12, products: { 520: 30, 521: 40, 522: 30 } } },
  once(515, 5, { 520: 60, 522: 20, 521: 10, 524: 10 }),
  once(530, 5, { 540: 60, 541: 30, 542: 10 }),
  once(850, 5, { 520: 40, 540: 35, 550: 10, 21: 15 }),
  once(851, 6, { 521: 30, 541: 30, 550: 15, 49: 15, 560: 10 }),
  once(852, 7, { 522: 25, 541: 25, 551: 15, 94: 10, 151: 15, 570: 10 }),
  once(853, 9, { 522: 20, 542: 25, 551: 20, 152: 10, 180: 10, 570: 5, 580: 5, 900: 5 }),
  once(911, 4, { 560: 25, 570: 20, 580: 20, 900: 20, 903: 10, 906: 5 }),
  ...memorialProducers,
  ...makeupProducers,
];
