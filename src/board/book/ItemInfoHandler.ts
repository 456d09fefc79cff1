import { services } from '../../core/services.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** A reward whose button opens the book on it. */
export class ItemInfoHandler extends RewardItem {
  static override readonly type = 'ItemInfoHandler';
  desBtn: ButtonFixed | null = null;
  private kind = 0;

  // the prefab decides about background and info button
  protected override onLoad(): void {
    this.desBtn?.node.on('click', this.openBook, this);
  }

  /** Things have the button, currencies haven't. */
  setDesBtnState(isThing: boolean, kindId = 0): void {
    this.kind = kindId;
    if (!this.desBtn) return;
    this.desBtn.node.active = isThing;
    if (this.thing) this.thing.node.active = isThing;
    if (this.property) this.property.node.active = !isThing;
  }
  private openBook(): void {
    if (this.kind) services.bookModule.reInitialize(this.kind);
    else this.logger.error('thingId is error');
  }
}
