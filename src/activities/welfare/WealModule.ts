import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { WEAL_TYPE } from '../../estate/hud/WEAL_TYPE.ts';
import { WealPosType } from '../../net/schema/configEnums.ts';
import type { Tables } from '../../net/schema/tables.ts';

/** by WEAL_TYPE */
const TABLES = ['WealCenterDispPos', 'WealPacksDispPos'] as const;

/** Tells which entries of the estate have moved into a popup, and their order there. */
export class WealModule extends Module {
  private readonly places: readonly Map<string, Tables['WealCenterDispPos']>[] = TABLES.map(() => new Map());

  override init(): void {
    for (const [type, name] of TABLES.entries()) this.read(type, name);
  }
  private async read(type: WEAL_TYPE, name: (typeof TABLES)[number]): Promise<void> {
    const table = await services.tableManager.loadOwn(name);
    for (const row of table?.Ary ?? []) this.places[type]!.set(row.Name, row);
    // the estate may be there already
    for (const id of [...this.places[type]!.keys(), PopupId.WEAL_CENTER])
      services.eventMgr.emit(EVT.ESTATE_UI_BUTTON_SHOW, { id, show: true });
  }

  has(type: WEAL_TYPE, popupId: string): boolean {
    return this.places[type]?.has(popupId) ?? false;
  }
  getPos(type: WEAL_TYPE, popupId: string): WealPosType {
    return this.places[type]?.get(popupId)?.Pos ?? WealPosType.MainUI;
  }
  getSeq(type: WEAL_TYPE, popupId: string): number {
    return this.places[type]?.get(popupId)?.Index ?? 0;
  }
}
