import { BaseComponent } from '../../../core/BaseComponent.ts';
import { EVT } from '../../../core/EVT.ts';
import { PlatformConfig } from '../../../core/PlatformConfig.ts';
import { services } from '../../../core/services.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Prefab } from '../../../engine/prefab.ts';
import type { PageView } from '../../../engine/ui/PageView.ts';
import type { BannerGiftInfo } from '../BannerGiftInfo.ts';
import { GiftBagData } from '../cells/GiftBagData.ts';

/** The offers that can be bought now. */
export function validBanners(): BannerGiftInfo[] {
  if (!PlatformConfig.GIFT_PACK) return [];
  const now = services.timeHolder.getTimeSec();
  return services.storeModule.bannerGiftInfos.filter(
    ({ offLine, frequency, giftPack }) => offLine > now && frequency > 0 && giftPack,
  );
}

/** The large offers, one a page. */
export class BannerSection extends BaseComponent {
  static override readonly type = 'BannerSection';
  page!: PageView;
  /** one page */
  giftBag!: Prefab;
  /** one for each page, of which the current one is lit */
  dots: readonly { readonly node: Node; readonly on: Node }[] = [];

  protected onLoad(): void {
    this.page.node.on('page-turned', this.showDots, this);
    this.onEvent(EVT.LIMITED_GIFT_PACK_REFRESH, this.remove);
  }
  protected onEnable(): void {
    const banners = validBanners();
    const { page } = this;
    while (page.pages.length > banners.length) page.removePage(page.pages.at(-1)!);
    while (page.pages.length < banners.length) page.addPage(this.giftBag.build());
    for (const [i, banner] of banners.entries()) page.pages[i]!.getComponent(GiftBagData)!.initGiftBag(banner);
    page.turnTo(0, 0);
    this.showDots();
  }
  private remove(left: Node): void {
    this.page.removePage(left);
    this.showDots();
    if (!this.page.pages.length) this.node.parent!.active = false;
  }
  private showDots(): void {
    const { pages, currentPage } = this.page;
    for (const [i, { node, on }] of this.dots.entries()) {
      node.active = pages.length > 1 && i < pages.length;
      on.active = i === currentPage;
    }
  }
}
