import { Singleton } from '../core/Singleton.ts';

/** The charger packs. */
export class ItemSupplyModule extends Singleton<ItemSupplyModule>() {
  initialize(): void {}
}
