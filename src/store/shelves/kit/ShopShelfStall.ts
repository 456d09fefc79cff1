import { AudioName } from '../../../core/audio/AudioName.ts';
import { playSound } from '../../../core/audio/playSound.ts';
import { Formatter } from '../../../core/Formatter.ts';
import { services } from '../../../core/services.ts';
import { textOrKey } from '../../../core/tables/tableText.ts';
import { TIME_TYPE } from '../../../core/time/TIME_TYPE.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Sprite } from '../../../engine/Sprite.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import { GOODS_TAG, GoodsType, PayScene, PropertyType } from '../../../net/schema/enums.ts';
import type { GoodsInfo } from '../../../net/schema/gen/gamesrv.ts';
import { i18n } from '../../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { toast } from '../../../ui/tips/toast.ts';
import type { RewardItem } from '../../../wallet/rewards/RewardItem.ts';
import { discountMark, withoutDiscount } from '../../packs/discount.ts';
import { BaseGoodsHandler } from '../../purchases/BaseGoodsHandler.ts';

const { GoodsTypeAdvert, GoodsTypeDiamond, GoodsTypeFree, GoodsTypeGold, GoodsTypeRMB } = GoodsType;
/** the currencies that are spent on this side first */
const SPENT: { readonly [gain: number]: PropertyType } = {
  [GoodsTypeGold]: PropertyType.Gold,
  [GoodsTypeDiamond]: PropertyType.Diamond,
};
const ICONS: { readonly [gain: number]: PropertyType } = { ...SPENT, [GoodsTypeAdvert]: PropertyType.AdvertTicket };

/**
 * A good with its price and a button that buys it. It tells its shop by events that rise through the nodes:
 * "mark_buy_busy" with true and false around a purchase, "buy_complete" after it, whatever came of it, and
 * "goods_refresh" when the good's time is over.
 */
export class ShopShelfStall extends BaseGoodsHandler {
  static override readonly type = 'ui.ShopShelfStall';
  lbName: Label | null = null;
  buyBtn!: Button;
  boxBuy!: Node;
  lbRemainTimes: Label | null = null;
  boxRemainTimes: Node | null = null;
  /** in the button's place when all are sold */
  spDone: Node | null = null;
  spPriceType!: Sprite;
  lbPriceValue!: Label;
  boxDiscount: Node | null = null;
  lbDiscount: Label | null = null;
  boxCountDown: Node | null = null;
  lbCountDown: Label | null = null;
  boxOriginPrice: Node | null = null;
  lbOriginPrice: Label | null = null;
  /** each in a node of its own, which is hidden without a content */
  items: readonly RewardItem[] = [];
  private good: GoodsInfo | null = null;
  private payScene = PayScene.PaySceneNone;

  get data(): GoodsInfo | null {
    return this.good;
  }
  /** a purchase runs */
  get isBusy(): boolean {
    return !this.buyBtn.interactable;
  }
  protected onLoad(): void {
    this.buyBtn.node.on('click', this.buy, this);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }

  init(good: GoodsInfo, payScene: PayScene): void {
    this.good = good;
    this.payScene = payScene;
    this.node.children[0]!.active = true;
    if (this.lbName) this.lbName.text = this.title;
    for (const [i, item] of this.items.entries()) {
      const prop = good.Props[i];
      item.node.parent!.active = !!prop;
      if (prop) item.setUniProp(prop);
    }
    this.showPrice(good);
    this.showCount(good);
    this.countDown(good);
  }
  private get title(): string {
    return this.good!.Name ? textOrKey(this.good!.Name) : i18n.t(i18nKeys.STORE_ACT_GIFT_PACK);
  }

  private showPrice({ GainType, Price, TagType, Label }: GoodsInfo): void {
    const isFree = GainType === GoodsTypeFree || GainType === GoodsTypeAdvert;
    const isMoney = GainType === GoodsTypeRMB;
    const symbol = isMoney ? `${i18n.t(i18nKeys.COMMON_DOLLAR_SYMBOL)} ` : '';
    this.spPriceType.node.active = !isMoney && GainType !== GoodsTypeFree;
    this.spPriceType.frame = services.projectConfig.getPropertyTypeInfo(ICONS[GainType]!)?.spriteFrame ?? null;
    if (isFree) this.lbPriceValue.text = i18n.t(i18nKeys.COMMON_FREE);
    else if (isMoney) this.lbPriceValue.text = symbol + Price.toFixed(2);
    else this.lbPriceValue.text = SPENT[GainType] ? `${Price}` : '';

    const isCut = TagType === GOODS_TAG.GOODS_TAG_DISCOUNT && Number(Label) > 0;
    for (const box of [this.boxDiscount, this.boxOriginPrice]) if (box) box.active = isCut;
    if (!isCut) return;
    if (this.lbDiscount) this.lbDiscount.text = discountMark(Label).join('');
    if (this.lbOriginPrice) this.lbOriginPrice.text = symbol + withoutDiscount(Price, Label).toFixed(2);
  }

  private showCount({ CountLeft }: GoodsInfo): void {
    if (this.lbRemainTimes) this.lbRemainTimes.text = `${CountLeft}`;
    this.boxBuy.active = CountLeft !== 0;
    if (this.boxRemainTimes) this.boxRemainTimes.active = CountLeft > 0;
    if (this.spDone) this.spDone.active = CountLeft === 0;
  }

  private countDown({ NextRefreshTime }: GoodsInfo): void {
    const { timeManager } = services;
    timeManager.unregister(this, TIME_TYPE.SECOND);
    if (this.boxCountDown) this.boxCountDown.active = NextRefreshTime > 0;
    if (NextRefreshTime <= 0 || !this.lbCountDown) return;
    timeManager.register(this, TIME_TYPE.SECOND);
    this.uniUpdate();
  }
  uniUpdate(): void {
    const left = this.good!.NextRefreshTime - services.timeHolder.getTimeSec();
    this.lbCountDown!.text = Formatter.formatTime_day(Math.max(0, left));
    if (left > 0) return;
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
    this.dispatchCustomEvent('goods_refresh');
  }

  private async buy(): Promise<void> {
    const { storeModule } = services;
    const { CountLeft, GainType, GiftPackId, Price } = this.good!;
    playSound(AudioName.BUTTON_CLICK);
    this.setBusy(true);
    const isUsedUp = GainType === GoodsTypeFree && CountLeft <= 0;
    if (isUsedUp) toast(i18nKeys.STORE_NOT_ENOUGH_FREE_TIMES);
    const currency = SPENT[GainType];
    if (isUsedUp || (currency && !storeModule.checkCanBuy(currency, Price))) {
      this.setBusy(false);
      return;
    }
    if (GainType === GoodsTypeRMB) await storeModule.buyGiftPack2(GiftPackId, this.title, this.payScene);
    else
      await storeModule.exchangeShopGoods(this.good!.Type, this.good!.ClaimID, (rewards) =>
        this.flyOut(rewards, this.items),
      );
    if (!this.isValid) return;
    this.setBusy(false);
    this.dispatchCustomEvent('buy_complete');
  }
  private setBusy(isBusy: boolean): void {
    this.buyBtn.interactable = !isBusy;
    this.dispatchCustomEvent('mark_buy_busy', isBusy);
  }
}
