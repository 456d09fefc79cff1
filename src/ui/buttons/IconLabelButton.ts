import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Sprite } from '../../engine/Sprite.ts';

/** Holds the picture and the text of a button, such as a price. */
export class IconLabelButton extends BaseComponent {
  static override readonly type = 'game.IconLabelButton';
  spIcon: Sprite | null = null;
  lbText: Label | null = null;
}
