import { bingoPacks } from '../activities/bingoGoods.ts';
import { fairPacks } from '../activities/fairGoods.ts';
import { makeupPacks } from '../activities/makeup.ts';
import { seasonPack } from '../activities/pass.ts';
import { treasurePacks } from '../activities/treasureGoods.ts';
import { bottlePack, fundPack } from '../activities/welfare.ts';
import { partyPack } from '../collections/party.ts';
import { petPacks } from '../collections/pets.ts';
import { supplyPacks } from './mainGoods.ts';
import { mallPacks } from './mall.ts';
import { offerPacks } from './offers.ts';
import type { Pack } from './packFormat.ts';
import { cardPacks } from './vip.ts';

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
