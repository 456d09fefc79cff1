import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';

/** The name of a chapter over its units. */
export class AssemblySuiteTitleItem extends BaseComponent {
  static override readonly type = 'estate.AssemblySuiteTitleItem';
  lbTitle!: Label;
}
