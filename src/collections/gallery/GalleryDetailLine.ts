/*
 * Holds the elements of one line in order, for GalleryDetailClass to fill by index.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { GalleryDetailElement } from './GalleryDetailElement.ts';

/** Four things side by side. */
export class GalleryDetailLine extends BaseComponent {
  static override readonly type = 'ui.GalleryDetailLine';
  elems!: readonly GalleryDetailElement[];
}
