import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { GiftPackCategory } from '../../net/schema/configEnums.ts';
import { GiftPackStatus, PayScene } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { toast } from '../../ui/tips/toast.ts';
import type { CategoryGiftPack } from '../packs/CategoryGiftPack.ts';
import type { GiftPack } from '../packs/GiftPack.ts';

/** Sells the pack of a category that the server offers now. */
export class BaseGiftPack extends BasePop {
  static override readonly type: string = 'ui.BaseGiftPack';
  buyBtn!: Button;
  protected _category = GiftPackCategory.NormalGiftPack;
  protected _payScene = PayScene.PaySceneNone;
  /** the page of its reports */
  protected _reportType = 0;
  /** what it shows, and sells as long as that is on offer */
  protected pack: GiftPack | undefined;

  protected override onLoad(): void {
    super.onLoad();
    this.buyBtn.node.on('click', this._onClickBuy, this);
    this.onEvent(EVT.AFTER_BONUS_USER_GIFT_PACK_RSP, () => this.isOver && this.close());
  }
  private get isOver(): boolean {
    return !this.pack || this.pack.isOver || this.pack !== this._getPack();
  }

  _getPack(category = this._category): GiftPack | undefined {
    return services.giftPackManager.getCurByCategory(category);
  }
  _getInfo(category = this._category): CategoryGiftPack | undefined {
    return services.giftPackManager.getCategoryPackInfo(category);
  }
  /** The player sees the pack, and its time begins. */
  _active(of: GiftPack | GiftPackCategory = this._category): void {
    const pack = typeof of === 'number' ? this._getPack(of) : of;
    if (pack?.status === GiftPackStatus.Inactivated)
      services.networkManager.send(CMD.CMD_ACTIVATE_GIFT_PACK_REQ, { GiftPackId: pack.id });
  }
  override onBeforeOpen(): void {
    this.pack = this._getPack();
  }
  override onOpened(): void {
    this._active();
  }

  _onClickBuy(): void {
    const { pack } = this;
    if (!pack) return;
    const { name, price, desc } = pack.attr;
    if (this.isOver) {
      toast(i18nKeys.STORE_GIFT_PACK_EXPIRED_MSG, name);
      this.close();
      return;
    }
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: this._reportType,
      user_info_type: USER_ACTION_TYPE.USER_ACTION_TYPE_2,
      cost: price,
    });
    services.storeModule.buyGiftPack2(pack.id, desc, this._payScene, () => this._onBoughtSucc(pack));
  }
  _onBoughtSucc(pack: GiftPack): void {
    Object.assign(pack, { valid: false, status: GiftPackStatus.Bought });
    services.popupManager?.broker.goOn(this._dType, true);
    services.giftPackManager.askForData();
    this.close();
  }
}
