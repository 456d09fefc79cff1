import type { DecorateSelectItem } from './DecorateSelectItem.ts';

/** The skins on offer, of which one is selected. */
export class SkinOptionGroup {
  options: DecorateSelectItem[] = [];
  private _selected: DecorateSelectItem | null = null;

  get selected(): DecorateSelectItem | null {
    return this._selected;
  }
  set selected(item: DecorateSelectItem | null) {
    this._selected = item;
    for (const option of this.options) option.onSelectChange(item);
  }
}
