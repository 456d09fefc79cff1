import { Module } from '../core/Module.ts';
import { services } from '../core/services.ts';
import { tableText } from '../core/tables/tableText.ts';

/** The gallery of things. */
export class GalleryModule extends Module {
  /** The class of a category of things, which bears its name. */
  findClass(category: number): { readonly name: string } | undefined {
    const row = services.dataManager.category.find(({ Category }) => Category === category);
    return row && { name: tableText(row.NameKey, row.Name) ?? '' };
  }
}
