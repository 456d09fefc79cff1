/*
 * Shows the icon of one origin and, on a tap, replaces the open book page with that origin's page.
 * Until init has given it a kind, thingId is 0 and a tap just logs an error.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';

/** Something that the book's chain comes from; a tap opens its own page. */
export class BookProduceThingHandler extends BaseComponent {
  static override readonly type = 'BookProduceThingHandler';
  icon!: Sprite;
  DesBtn!: Button;
  private thingId = 0;

  protected onLoad(): void {
    this.DesBtn.node.on('click', this.open, this);
  }
  init(kindId: number): void {
    this.thingId = kindId;
    services.dataManager.changeThingIconAsync(this.icon, kindId);
  }
  private async open(): Promise<void> {
    const { bookModule, popupManager } = services;
    // Copied before the await, so that a new init meanwhile can't change which page opens.
    const { thingId } = this;
    if (!thingId) {
      this.logger.error('no thing here');
      return;
    }
    bookModule.onClose();
    // Awaited because BookPop.onClosed also calls bookModule.onClose, which must not run after
    // reInitialize has set up the new page.
    await popupManager?.closeById(PopupId.BOOK);
    bookModule.reInitialize(thingId);
  }
}
