import { services } from '../../core/services.ts';
import { Label } from '../../engine/Label.ts';
import { GoodsType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { boxPath, type CardAssetLoader } from './CardAssetLoader.ts';

interface OpenData {
  Prop?: Pick<UniProp, 'ID' | 'ImageID'>;
  GainType?: GoodsType;
  /** adverts that can still be watched today */
  CountLeft?: number;
  Price?: number;
  /** buys it */
  callback?: () => void;
}

/** What a card box may hold, and how one gets it. */
export class CardBoxInfoPop extends BasePop {
  static override readonly type = 'pop.CardBoxInfoPop';
  box_icon!: CardAssetLoader;
  /** for an advert, diamonds and crystals */
  buy_a!: ButtonFixed;
  buy_d!: ButtonFixed;
  buy_c!: ButtonFixed;
  /** chances by stars */
  odds: readonly Label[] = [];
  tip!: Label;
  norTip!: Label;
  private buy: (() => void) | null = null;

  protected override onLoad(): void {
    super.onLoad();
    for (const button of [this.buy_a, this.buy_d, this.buy_c]) button.node.on('click', this.press, this);
  }
  override onInit(data?: (PopupOpenData & OpenData) | null): void {
    super.onInit(data);
    if (!data?.Prop) return;
    const { CountLeft = 0, GainType, Price = 0, Prop } = data;
    this.buy = data.callback ?? null;
    this.box_icon.assetPath = boxPath(Prop.ImageID || 1);
    const box = services.moduleManager.cardCollectModule.cardBoxInfo.get(Prop.ID);
    if (box) {
      for (const [i, chance] of this.odds.entries()) chance.text = `${box.Weights[i] ?? 0}%`;
      this.norTip.text = textOf([`可开出${box.Num}张卡牌`, `Holds ${box.Num} cards`]);
    }

    const isAdvert = GainType === GoodsType.GoodsTypeAdvert;
    this.buy_a.node.active = isAdvert && CountLeft > 0;
    this.buy_d.node.active = GainType === GoodsType.GoodsTypeDiamond;
    this.buy_c.node.active = GainType === GoodsType.GoodsTypeCrystal;
    for (const { node } of [this.buy_d, this.buy_c]) node.findComponent(Label)!.text = `${Price}`;
    this.tip.text = '';
    if (isAdvert)
      this.tip.text = textOf(
        CountLeft > 0 ? [`剩余${CountLeft}次`, `${CountLeft} left today`] : ['今日次数已用完!', 'No more today!'],
      );
    if (this.buy_c.node.active)
      this.tip.text = textOf(['价格随购买次数提升，每日重置', 'Price rises with each box, resets daily']);
  }
  private press(): void {
    if (!this.buy) {
      services.gm.lightTips?.show(textOf(['数据异常', 'Data error']));
      return;
    }
    this.buy();
    this.close();
  }
}
