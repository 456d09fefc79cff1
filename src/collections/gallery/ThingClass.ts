/*
 * Ties a category to its things and works out name, count and rewards at each reading, so nothing
 * here needs an update when a thing changes.
 */
import { services } from '../../core/services.ts';
import { tableText } from '../../core/tables/tableText.ts';
import type { GalleryThing } from './GalleryThing.ts';

/** A category of things in its group. */
export class ThingClass {
  constructor(
    readonly category: number,
    readonly gThings: readonly GalleryThing[],
  ) {}

  get name(): string {
    const row = services.dataManager.category.find(({ Category }) => Category === this.category);
    // Without a row, or without a text for it, the name is empty.
    return (row && tableText(row.NameKey, row.Name)) ?? '';
  }
  get getHas(): number {
    return this.gThings.filter(({ isCollected }) => isCollected).length;
  }
  get hasReward(): boolean {
    return this.gThings.some(({ hasReward }) => hasReward);
  }
}
