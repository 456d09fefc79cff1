import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { PayScene, UniPropType } from '../../net/schema/enums.ts';
import { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { CutDown } from '../../store/packs/CutDown.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** the suit that the pack brings */
export const SUIT = 13;

const report = (action: number) => AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_516, action);

/** Sells the party's suit, with two gifts besides. Leaves whether it was bought. */
export class DjGiftPackPop extends BasePop {
  static override readonly type = 'ui.DjGiftPackPop';
  cutDown!: CutDown;
  rewardItem1!: RewardItem;
  rewardItem2!: RewardItem;
  btnBuy!: ButtonFixed;
  btnSuiteInfo!: ButtonFixed;

  private get pack() {
    return services.giftPackManager.get(services.djModule.giftPackId);
  }
  protected override onLoad(): void {
    super.onLoad();
    this.btnBuy.node.on('click', this.buy, this);
    this.btnSuiteInfo.node.on('click', () =>
      services.popupManager?.open(PopupId.DRESS_UP_DES_POP, { data: { id: SUIT } }),
    );
    this.onEvent(EVT.PAY_SUCCESS, this.whenPaid);
  }
  private async whenPaid(): Promise<void> {
    if ((await services.djModule.isGiftPackPaid()) && this.isValid) this.close();
  }
  override onBeforeOpen(): void {
    const { pack } = this;
    this.btnBuy.interactable = !!pack; // one that isn't in the tables can't be paid
    const gifts = (pack?.attr.cfg.UniProp ?? []).filter(({ Type }) => Type !== UniPropType.UniPropDressSuit);
    for (const [i, cell] of [this.rewardItem1, this.rewardItem2].entries()) {
      cell.node.active = !!gifts[i];
      if (gifts[i]) cell.setUniProp(UniProp.fromPartial(gifts[i]));
    }
    if (pack) this.cutDown.set(pack.attr.price, pack.attr.label || '10');
  }
  override onBeforeClose(): void {
    this.resultData = services.djModule.hasBuyGiftPack;
  }
  override onOpened(): void {
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }

  private async buy(): Promise<void> {
    const { djModule, storeModule } = services;
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_2);
    this.btnBuy.interactable = false;
    const title = this.pack?.attr.name ?? '';
    const isBought = await storeModule.buyGiftPack2(djModule.giftPackId, title, PayScene.PaySceneKtvPack);
    if (isBought) djModule.hasBuyGiftPack = true;
    if (!this.isValid) return;
    if (isBought) this.close();
    else this.btnBuy.interactable = true;
  }
}
