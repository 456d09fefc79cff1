/*
 * Fills the detail panel with icon, title and text; BookPop.showDetail calls it for things whose
 * produce flag is false. A missing title or text becomes an empty string, so none of the previous
 * thing's words remain.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { ThingAttr } from '../kinds/ThingAttr.ts';

/** The book's detail of a thing that brings nothing. */
export class ThingNormal extends BaseComponent {
  static override readonly type = 'ThingNormal';
  icon!: Sprite;
  title!: Label;
  desc!: Label;

  initializePanel({ id, descTitle = '', descContent = '' }: ThingAttr): void {
    services.dataManager.changeThingIconAsync(this.icon, id);
    this.title.text = descTitle;
    this.desc.text = descContent;
  }
}
