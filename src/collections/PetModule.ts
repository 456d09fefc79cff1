import { Module } from '../core/Module.ts';
import type { UniProp } from '../net/schema/gen/gamesrv.ts';

/** The skins of the pet. */
export class PetModule extends Module {
  readonly petDog = { curSkinID: 1000 };
  /** how many skins the player hasn't looked at */
  readonly petSkinRedDotNum: number = 0;

  onGainPetSkin(_skin: UniProp, _totals: readonly UniProp[]): void {}
}
