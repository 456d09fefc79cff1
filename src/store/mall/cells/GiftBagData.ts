/*
 * Fills the page of one banner offer, sells it and has the page removed when the offer ends. A
 * page asks to leave by an event in three cases: there is nothing valid to show, its time runs
 * out, or the last purchase is used up. The time left is checked against the server's clock both
 * when the page is filled and when the button is tapped.
 */
import { BaseComponent } from '../../../core/BaseComponent.ts';
import { EVT } from '../../../core/EVT.ts';
import { services } from '../../../core/services.ts';
import { Label } from '../../../engine/Label.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import { PayScene } from '../../../net/schema/enums.ts';
import { i18n } from '../../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../../ui/i18n/textOf.ts';
import type { PathSprite } from '../../../ui/pictures/PathSprite.ts';
import type { SizeLimitedScaler } from '../../../ui/SizeLimitedScaler.ts';
import { toast } from '../../../ui/tips/toast.ts';
import { cellOf } from '../../../wallet/rewards/cells.ts';
import { rewardPicture } from '../../../wallet/rewards/pictures.ts';
import { contentsOf, DAILY_ORDER } from '../../offers/contents.ts';
import type { BannerGiftInfo } from '../BannerGiftInfo.ts';
import type { RefreshTime } from '../RefreshTime.ts';

/** One of the large offers, as a page of its own. */
export class GiftBagData extends BaseComponent {
  static override readonly type = 'GiftBagData';
  giftBg!: PathSprite;
  title!: Label;
  /** what the pack holds, as far as there is room */
  contents: readonly { readonly picture: SizeLimitedScaler; readonly count: Label }[] = [];
  time!: RefreshTime;
  /** its child "Label" shows the price */
  bagGiftButton!: Button;
  private banner: BannerGiftInfo | null = null;

  protected onLoad(): void {
    this.bagGiftButton.node.on('click', this.buy, this);
  }

  initGiftBag(banner: BannerGiftInfo): void {
    const pack = banner.giftPack;
    // Has to be set before isOver is read, which judges this field and takes a missing banner as
    // over.
    this.banner = banner;
    if (this.isOver || !pack) {
      this.leave();
      return;
    }
    this.title.text = textOf([`${pack.name}礼包`, `${pack.name} Gift Pack`]);
    this.giftBg.path = `textures/${pack.imageUrl}/spriteFrame`;
    const price = this.bagGiftButton.node.findComponent(Label)!;
    price.text = `${i18n.t(i18nKeys.COMMON_DOLLAR_SYMBOL)}${pack.price}`;
    const goods = contentsOf(pack, DAILY_ORDER).map(cellOf);
    // Goes by the slots and not by the goods: with three slots, five goods show their first three,
    // and two goods hide the third slot. Setting active both ways lets a page be filled again.
    for (const [i, { picture, count }] of this.contents.entries()) {
      const cell = goods[i];
      picture.node.parent!.active = !!cell;
      if (!cell) continue;
      picture.spriteFrame = rewardPicture(cell);
      count.text = cell.count;
    }
    // Shows the time at once. The callback runs when the end is reached, and again every few
    // seconds if the page is still updated then.
    this.time.set(banner.offLine, () => {
      toast(i18nKeys.STORE_GIFT_PACK_EXPIRED_MSG, pack.name);
      this.leave();
    });
  }
  private get isOver(): boolean {
    // The end itself counts as over, as it does for the timer: an offer that ends at 1000 can't be
    // bought at 1000.
    return !this.banner || this.banner.offLine <= services.timeHolder.getTimeSec();
  }
  /** The store takes the page out. */
  private leave(): void {
    // The node goes along so that the listener knows which page is meant.
    services.eventMgr.emit(EVT.LIMITED_GIFT_PACK_REFRESH, this.node);
  }

  private buy(): void {
    const { banner } = this;
    const pack = banner?.giftPack;
    if (!banner || !pack) return;
    if (this.isOver) {
      toast(i18nKeys.STORE_GIFT_PACK_EXPIRED_MSG, pack.name);
      return;
    }
    // Holds on to the banner that was paid for, even if the page is given another one meanwhile. A
    // count of 2 drops to 1 and the page stays; 1 drops to 0 and it leaves, unless it was
    // destroyed during the payment, when just the count changes.
    const onSuccess = () => {
      banner.frequency--;
      if (banner.frequency <= 0 && this.isValid) this.leave();
    };
    const { PaySceneBannerGift } = PayScene;
    const { STORE_GIFT_PACK_BUY_FAIL_MSG } = i18nKeys;
    services.storeModule.buyGiftPack2(pack.id, pack.name, PaySceneBannerGift, onSuccess, STORE_GIFT_PACK_BUY_FAIL_MSG);
  }
}
