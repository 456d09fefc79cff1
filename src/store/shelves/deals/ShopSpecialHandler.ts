import { AudioName } from '../../../core/audio/AudioName.ts';
import { playSound } from '../../../core/audio/playSound.ts';
import { EVT } from '../../../core/EVT.ts';
import { PopupId } from '../../../core/PopupId.ts';
import { services } from '../../../core/services.ts';
import type { Node } from '../../../engine/Node.ts';
import { AdvertType } from '../../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../../report/AutoGenReportManger.ts';
import { ADVERT_STEP_TYPE, PAGE_TYPE, SCENE_TYPE, USER_ACTION_TYPE } from '../../../report/gen/codes.ts';
import type { ButtonHelperCanGray } from '../../../ui/buttons/ButtonHelperCanGray.ts';
import type { TimeDown } from '../../../ui/progress/TimeDown.ts';
import type { RewardItem } from '../../../wallet/rewards/RewardItem.ts';
import { AdState } from '../../adverts/AdState.ts';
import { pressAdvert } from '../../adverts/pressAdvert.ts';
import { DealHandler } from './DealHandler.ts';
import { secondsToRefresh } from './secondsToRefresh.ts';

const SCENE = SCENE_TYPE.SCENE_TYPE_511;

/** Up to three things for a rewarded video. */
export class ShopSpecialHandler extends DealHandler {
  static override readonly type = 'ui.ShopSpecialHandler';
  protected override readonly page = PAGE_TYPE.PAGE_TYPE_112;
  /** tells the event log that an advert is offered */
  isEnableReport = true;
  advertType = AdvertType.AdvertTypeNone;
  buyBtn!: ButtonHelperCanGray;
  items: readonly RewardItem[] = [];
  /** while it can be had, and how long that lasts */
  fullNode!: Node;
  fullCD!: TimeDown;
  /** once it was had, and the time until the next */
  closeNode: Node | null = null;
  closeCD: TimeDown | null = null;
  redDot: Node | null = null;
  private reportPage = 0;

  private get wrapper() {
    return services.adManager.getAdWrapper(AdvertType.AdvertTypeShopSpecial);
  }

  protected onLoad(): void {
    this.buyBtn.node.on('click', this.buy, this);
    this.onEvent(EVT.SHOP_SHELF_UPDATED, this.refill);
    this.onEvent(EVT.AD_READY_STATE_CHANGE, this.refill);
    this.onEvent(EVT.GAME_BACK_TO_FOREGROUND, this.refill);
    this.onEvent(EVT.AD_CHANGE, (type) => type === this.advertType && this.showViews());
  }
  protected onEnable(): void {
    if (services.popupManager?.isPopupExists(PopupId.STORE)) this.reportPage = PAGE_TYPE.PAGE_TYPE_110;
    if (this.isEnableReport)
      AutoGenReportManger.advertReport(SCENE, ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_1, this.reportPage);
    this.refill();
  }

  private refill(): void {
    const { shopModule } = services.gameManager ?? {};
    const { Props = [], NextRefreshTime = 0 } = services.dataManager.shopSpecialData ?? {};
    this.buyBtn.setInteractable(true);
    this.showViews();
    for (const [i, item] of this.items.entries()) {
      item.node.parent!.active = !!Props[i];
      if (Props[i]) item.setUniProp(Props[i]);
    }
    if (!NextRefreshTime) return;
    for (const time of [this.fullCD, this.closeCD])
      time?.initTime(secondsToRefresh(NextRefreshTime), 1, () => shopModule?.askForInfo());
  }
  /** There may be no deal yet, or no advert that pays for it. */
  private showViews(): void {
    const { shopSpecialData: deal } = services.dataManager;
    const status = this.wrapper?.status ?? AdState.NOT_AVAILABLE;
    const isLeft = !!deal && deal.CountLeft > 0;
    const isOffered = !!deal?.Props.length && (!isLeft || status !== AdState.NOT_AVAILABLE);
    this.fullNode.active = isOffered && isLeft;
    if (this.closeNode) this.closeNode.active = isOffered && !isLeft;
    if (this.redDot) this.redDot.active = isLeft && status === AdState.READY_TO_PLAY;
  }

  private buy(): void {
    playSound(AudioName.BUTTON_CLICK);
    this.report(USER_ACTION_TYPE.USER_ACTION_TYPE_9);
    if (this.redDot) this.redDot.active = false;
    pressAdvert(this.buyBtn.node, this.wrapper, (useDiamonds) => this.play(useDiamonds));
  }

  /** The claim of the advert gives a right to the deal, which the exchange then uses up. */
  private async play(UseDiamonds: boolean): Promise<void> {
    const { dataManager, effectLayer, eventMgr, gameManager } = services;
    this.buyBtn.setInteractable(false); // the next deal makes it work again
    const isClaimed = await this.wrapper?.playRewardedAdvertAndClaimAsync({
      sceneType: SCENE,
      UseDiamonds,
      pageId: this.reportPage,
      ...(effectLayer ? { fromVec3: effectLayer.node.toLocal(this.node.worldPosition) } : {}),
    });
    if (!isClaimed) {
      if (this.isValid) this.buyBtn.setInteractable(true);
      return;
    }
    if (dataManager.getShopSimpleOpen()) dataManager.setShopSimpleOpen(true);
    await gameManager!.shopModule.doExchange(dataManager.shopSpecialData!, (reply) => this.take(reply, this.items));
    eventMgr.emit(EVT.STORE_BTN_RED_DOT);
  }
}
