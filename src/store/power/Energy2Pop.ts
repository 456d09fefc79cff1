import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { PageView } from '../../engine/ui/PageView.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { AdGoodHandler } from '../adverts/AdGoodHandler.ts';
import type { EnergyGoodsInfoHandler } from './EnergyGoodsInfoHandler.ts';

/** seconds for which a page stays */
const PAGE_SECONDS = 6;
/** seconds after which the power counter bounces */
const LANDED = 1;

const report = (action: number) => AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_5003, action);

/** All ways to more power: diamonds, a video, the packs of the day and the month card. */
export class Energy2Pop extends BasePop {
  static override readonly type = 'merge.Energy2Pop';
  override _dType = DialogType.DG_PowerAdvert;
  exchangeBtn!: Button;
  /** power of one exchange, and its price in diamonds */
  right_value!: Label;
  right_price!: Label;
  /** where bought power flies off */
  buyPowerStartPos!: Node;
  adGoodHandler!: AdGoodHandler;
  goVip!: Button;
  goVip_Ani!: Animation;
  pages!: PageView;
  goodsInfo!: EnergyGoodsInfoHandler;
  pageAni!: Animation;
  openAni!: Animation;

  protected override onLoad(): void {
    super.onLoad();
    this.exchangeBtn.node.on('click', this.exchange, this);
    this.adGoodHandler.btnBuy.node.on('click', () => report(USER_ACTION_TYPE.USER_ACTION_TYPE_9), this);
    this.goVip.node.on('click', this.showCards, this);
    this.pages.node.on('page-turned', this.whenTurned, this);
    this.onEvent(EVT.GET_QUICK_PAY_INFO_RSP, this.showOffer);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.showOffer();
    this.pages.turnTo(0, 0);
    this.whenTurned();
  }
  protected onEnable(): void {
    platform.host?.publisher?.reportValue?.('5_6', 'energy2_pop');
    services.energyModule.sendGetQuickPayInfoReq();
    this.openAni.play('anim_tili_ruchang');
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_4);
    services.gameManager?.bonusModule.registerEnergy(this.goodsInfo);
  }
  protected onDisable(): void {
    services.gameManager?.bonusModule.unregisterEnergy();
  }

  // ---- power for diamonds

  private showOffer(): void {
    const { quickPayInfo } = services.energyModule;
    this.exchangeBtn.node.active = !!quickPayInfo;
    this.right_value.text = quickPayInfo ? `+${quickPayInfo.DiamondPowerCount}` : '';
    this.right_price.text = `${quickPayInfo?.Diamonds ?? ''}`;
  }
  private async exchange(): Promise<void> {
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_3);
    const { energyModule, propertyUI } = services;
    propertyUI?.awaitIcons(PropertyType.Power);
    const isBought = await energyModule.exchange();
    if (!isBought || !this.isValid || !this.node.activeInTree) {
      propertyUI?.stopAwaiting(PropertyType.Power);
      return;
    }
    this.fly();
    this.close();
  }
  /** The player has the power already, and its counter waits for the icons. */
  private fly(): void {
    const { dataManager, effectLayer, projectConfig, propertyUI } = services;
    const icon = propertyUI?.getPropertyIcon(PropertyType.Power);
    if (!effectLayer || !icon) return;
    effectLayer.playPropertyCollectAnimation2({
      num: dataManager.property.power,
      from: effectLayer.node.toLocal(this.buyPowerStartPos.worldPosition),
      toRect: effectLayer.calcBoundingRect(icon),
      spriteFrame: projectConfig.getPropertyTypeInfo(PropertyType.Power)?.spriteFrame ?? null,
    });
    platform.after(LANDED * 1000, () => services.propertyUI?.playCallBackAni(PropertyType.Power));
  }

  // ---- pages

  private whenTurned(): void {
    const isCard = this.pages.currentPage === 1;
    this.pageAni.play(isCard ? 'anim_zhekou_out' : 'anim_zhekou_in');
    if (isCard) this.goVip_Ani.play('anim_anniu_tandong_loop');
    else this.goVip_Ani.stop();
    this.unschedule(this.turn);
    this.scheduleOnce(this.turn, PAGE_SECONDS);
  }
  private readonly turn = (): void => {
    const { currentPage, pages } = this.pages;
    this.pages.turnTo((currentPage + 1) % pages.length);
  };

  private async showCards(): Promise<void> {
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_1005);
    await this.close();
    services.popupManager?.open(PopupId.VIP_INFO);
  }
}
