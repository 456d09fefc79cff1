import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';

/** A row of the environment chooser. */
export class SrvItem extends BaseComponent {
  static override readonly type = 'merge.SrvItem';
  svrName!: Label;
  platformName: 'wx' | 'android' = 'wx';
  env = '';
}
