import { services } from '../../core/services.ts';
import { GiftPackStatus } from '../../net/schema/enums.ts';
import type { GiftPackInfo } from '../../net/schema/gen/gamesrv.ts';
import type { GiftPackAttr } from './GiftPackAttr.ts';

/** A gift pack and how the server offers it to the player. */
export class GiftPack {
  status = GiftPackStatus.Inactivated;
  /** when the offer ends, in seconds of the server's clock; 0 for never */
  expire = 0;
  lastCheck = 0;
  /** for chapter packs the id of their row in the table `ChapterGiftPack` */
  gear = 0;
  /** how often it was bought in this offer */
  purchases = 0;
  /** the server's last answer named it */
  valid = false;

  constructor(readonly attr: GiftPackAttr) {}

  get id(): number {
    return this.attr.id;
  }
  /** its time has passed, and the server offers something else by now */
  get isOver(): boolean {
    return this.valid && this.expire > 0 && this.expire <= services.timeHolder.getTimeSec();
  }

  fromCS(info: GiftPackInfo): void {
    if (info.GiftPackId !== this.id) return;
    this.expire = info.Expire;
    this.status = info.Status;
    this.lastCheck = info.LastCheckTime;
    this.gear = info.Gear;
    this.purchases = info.Purchases;
    this.valid = true;
  }
  clearData(): void {
    this.status = GiftPackStatus.Inactivated;
    this.expire = this.lastCheck = this.gear = this.purchases = 0;
    this.valid = false;
  }
}
