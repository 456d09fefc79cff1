import { Module } from '../../core/Module.ts';
import { services } from '../../core/services.ts';
import type { WEAL_TYPE } from '../../estate/hud/WEAL_TYPE.ts';
import { WealPosType } from '../../net/schema/configEnums.ts';
import { type Tables, tableMessages } from '../../net/schema/tables.ts';

/** by WEAL_TYPE */
const TABLES = ['WealCenterDispPos', 'WealPacksDispPos'] as const;

/** Tells which entries of the estate have moved into a popup, and their order there. */
export class WealModule extends Module {
  private readonly places: readonly Map<string, Tables['WealCenterDispPos']>[] = TABLES.map(() => new Map());

  override init(): void {
    this.read();
  }
  private async read(): Promise<void> {
    const { tableManager } = services;
    for (const [type, name] of TABLES.entries()) {
      tableManager.addCfg(name, tableMessages[name]);
      const table = await tableManager.loadTable(name);
      for (const row of table?.Ary ?? []) this.places[type]!.set(row.Name, row);
    }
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
