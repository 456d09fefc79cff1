import { Module } from '../core/Module.ts';
import type { UserGuidesType } from '../net/schema/enums.ts';

/** Which guides the player has completed. */
export class GuideModule extends Module {
  /** Opens a light guide when it's due; tells whether it did. */
  checkLightGuide(_type: UserGuidesType, _condition: boolean): boolean {
    return false;
  }
}
