/*
 * Ties the title widgets to the module's check points and shows how many of the main board's
 * things are collected. Each widget gets its point by index on load; afterwards both gallery
 * events lead to refresh, which reads the module anew.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { ProgressWithNum } from '../../ui/progress/ProgressWithNum.ts';
import type { GalleryTotalCheckPoint } from './GalleryTotalCheckPoint.ts';

/** How far the whole collection has come, with the titles that it earns. */
export class GalleryTotalReward extends BaseComponent {
  static override readonly type = 'ui.GalleryTotalReward';
  got!: Label;
  progress!: ProgressWithNum;
  checks!: readonly GalleryTotalCheckPoint[];

  protected onLoad(): void {
    const { checkPoints } = services.moduleManager.galleryModule;
    // Has to precede the first refresh, which reads these points. There can't be more widgets than
    // points.
    for (const [i, check] of this.checks.entries()) check.setCheckPoint(i, checkPoints[i]!);
    this.onEvent(EVT.AFTER_GALLERY_STATUS, this.refresh);
    this.onEvent(EVT.AFTER_GALLERY_UPDATED, this.refresh);
    this.refresh();
  }
  private refresh(): void {
    const { checked, checkPoints } = services.moduleManager.galleryModule;
    this.got.text = `${checked}`;
    // The last point is the highest, so the bar measures against 280: with 140 collected it gets
    // 140 of 280.
    this.progress.set(checked, checkPoints.at(-1)!.count);
    for (const check of this.checks) check.refresh();
  }
}
