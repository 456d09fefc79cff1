import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { make } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { picture } from '../../ui/widgets/panel.ts';

/** Shows what an advert button takes: a ticket as long as the player has one, else the time for a video. */
export class AdvertSign extends BaseComponent {
  static override readonly type = 'ui.AdvertSign';
  static override readonly needs = [Sprite];

  protected onLoad(): void {
    this.onEvent(EVT.PROPERTY_UPDATED, this.refresh);
    this.refresh();
  }
  private refresh(): void {
    const hasTicket = services.dataManager.property.adTicket > 0;
    this.node.getComponent(Sprite)!.frame = hasTicket ? 'property/6-1' : 'icon/video';
  }
}

/** The picture beside the words of an advert button. */
export function advertSign(): Sprite {
  const sign = picture('icon/video');
  sign.companions = [make(AdvertSign)];
  return sign;
}
