/*
 * Base and variants of the popup that sells a pack of one currency. The base writes price and
 * amount before opening and withdraws the pack from offer after a purchase. The variants supply
 * the category, the pay scene, the page to report and the attribute that holds the amount.
 */
import type { Label } from '../../engine/Label.ts';
import { DialogType, GiftPackCategory } from '../../net/schema/configEnums.ts';
import { PayScene } from '../../net/schema/enums.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import { inFull } from '../packs/discount.ts';
import type { GiftPack } from '../packs/GiftPack.ts';
import type { GiftPackAttr } from '../packs/GiftPackAttr.ts';
import { BaseGiftPack } from './BaseGiftPack.ts';

/** The way out of a shortage: a pack of one currency. */
export abstract class CurrencyPackPop extends BaseGiftPack {
  price!: Label;
  count!: Label;
  /**
   * May be undefined for a pack without that currency, which is then shown as 0. The variants set
   * it as an instance field, so it doesn't exist yet while a base constructor runs.
   */
  protected abstract amountOf(pack: GiftPackAttr): number | undefined;

  override onBeforeOpen(): void {
    super.onBeforeOpen();
    const attr = this.pack?.attr;
    // Without a pack both labels keep their text.
    if (!attr) return;
    this.price.text = inFull(attr.price);
    this.count.text = `${this.amountOf(attr) ?? 0}`;
  }
  override _onBoughtSucc(pack: GiftPack): void {
    // Compares before writing: if getCur already names another pack, that one stays on offer, and
    // -1 replaces just the one bought here.
    const info = this._getInfo();
    // nothing more is offered until the server names the next pack, which it may have done already
    if (info?.getCur() === pack.id) info.curIndex = -1;
    super._onBoughtSucc(pack);
  }
}

export class Energy1Pop extends CurrencyPackPop {
  static override readonly type = 'pop.Energy1Pop';
  override _dType = DialogType.DG_PowerGiftPack;
  protected override _category = GiftPackCategory.PowerGiftPack;
  protected override _payScene = PayScene.PayScenePowerGiftPack;
  protected override _reportType = PAGE_TYPE.PAGE_TYPE_503;
  protected amountOf = ({ power }: GiftPackAttr) => power;
}
export class GoldPop extends CurrencyPackPop {
  static override readonly type = 'pop.GoldPop';
  override _dType = DialogType.DG_GoldGiftPack;
  protected override _category = GiftPackCategory.GoldGiftPack;
  protected override _payScene = PayScene.PaySceneGoldGiftPack;
  protected override _reportType = PAGE_TYPE.PAGE_TYPE_504;
  /**
   * The attribute's name differs from the popup's: gold is counted in `silver`, and the diamonds
   * of the next class in `gold`.
   */
  protected amountOf = ({ silver }: GiftPackAttr) => silver;
}
export class DiamondPop extends CurrencyPackPop {
  static override readonly type = 'pop.DiamondPop';
  override _dType = DialogType.DG_DiamondGiftPack;
  protected override _category = GiftPackCategory.DiamondGiftPack;
  protected override _payScene = PayScene.PaySceneDiamondGiftPack;
  protected override _reportType = PAGE_TYPE.PAGE_TYPE_505;
  protected amountOf = ({ gold }: GiftPackAttr) => gold;
}
