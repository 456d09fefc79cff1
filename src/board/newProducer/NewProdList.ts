import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { showCells } from '../book/cells.ts';
import { type NEW_LIST_PROD_STATUS, NewProdListThing } from './NewProdListThing.ts';

/** What the new producer brings. */
export class NewProdList extends BaseComponent {
  static override readonly type = 'ui.NewProdList';
  item!: Prefab;

  init(entries: readonly { id: number; status: NEW_LIST_PROD_STATUS }[]): void {
    showCells(this.node, this.item, entries, (cell, { id, status }) => {
      const thing = cell.getComponent(NewProdListThing)!;
      thing.setThing(id, 1, true);
      thing.setStatus(status);
      thing.showBg();
    });
  }
}
