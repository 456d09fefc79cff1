import { Module } from '../core/Module.ts';
import { services } from '../core/services.ts';

const TABLE = 'TagFall';
const WHOLE = 10_000;

/** How much more or less often merges drop something for this player. */
export class MergeFallModule extends Module {
  private readonly percents = new Map<number, number>();

  override async init(): Promise<void> {
    const { tableManager } = services;
    const table = await tableManager.loadOwn(TABLE);
    for (const { Tag, FallPercentEx } of table?.Ary ?? []) this.percents.set(Tag, FallPercentEx / WHOLE);
  }

  get percent(): number {
    const [tag] = services.moduleManager.tagModule.getValidTagByTable(TABLE);
    return this.percents.get(tag!) ?? 1;
  }
}
