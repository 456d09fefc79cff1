import { bingoPacks } from './bingoGoods.ts';
import { fairPacks } from './fairGoods.ts';
import { supplyPacks } from './mainGoods.ts';
import { makeupPacks } from './makeup.ts';
import { mallPacks } from './mall.ts';
import { offerPacks } from './offers.ts';
import type { Pack } from './packs.ts';
import { partyPack } from './party.ts';
import { seasonPack } from './pass.ts';
import { petPacks } from './pets.ts';
import { treasurePacks } from './treasureGoods.ts';
import { cardPacks } from './vip.ts';
import { bottlePack, fundPack } from './welfare.ts';

/** Every gift pack that is sold anywhere. A new list joins here, and so gets its row and its names. */
export const allPacks: readonly Pack[] = [
  ...mallPacks,
  ...offerPacks,
  ...supplyPacks,
  ...cardPacks,
  ...fairPacks,
  ...bingoPacks,
  ...treasurePacks,
  fundPack,
  bottlePack,
  ...petPacks,
  seasonPack,
  partyPack,
  ...makeupPacks,
];
