import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { StorePlace } from '../../ui/openStore.ts';
import { E_Guide } from '../guide/E_Guide.ts';

/** The bar below a board: back to the estate, and to the shop. */
export class Bottom extends BaseComponent {
  static override readonly type = 'Bottom';
  backBtn!: Button;
  shopBtn!: Button;

  protected onLoad(): void {
    this.backBtn.node.on('click', this.goBack, this);
    this.shopBtn.node.on('click', this.openShop, this);
    this.shopBtn.node.active = !services.dataManager.audit;
    services.guideManager?.addGuideNode(E_Guide.store, this.shopBtn.node);
    this.onEvent(EVT.STORE_SWITCH_CHANGE, this.refreshShop);
    this.refreshShop();
  }
  private refreshShop(): void {
    this.shopBtn.interactable = services.storeModule.isStoreOpen;
  }

  private goBack(): void {
    const { dataManager, eventMgr } = services;
    playSound(AudioName.BUTTON_CLICK);
    eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Estate);
    if (dataManager.isGuide) eventMgr.emit(EVT.GUIDE_MASK_CHANGE, [false, true]);
    dataManager.isToEstateClicked = true;
  }

  private openShop(): void {
    const { dataManager, popupManager } = services;
    playSound(AudioName.BUTTON_CLICK);
    const isMain = dataManager.curBoardViewID === BOARD_ID.MAIN;
    if (isMain) popupManager?.open(PopupId.STORE, { data: { index: StorePlace.TOP } });
    else popupManager?.open(PopupId.ACT_BOARD_SHOP_POP);
    AutoGenReportManger.genUserTrackReport(
      isMain ? PAGE_TYPE.PAGE_TYPE_100 : PAGE_TYPE.PAGE_TYPE_1006,
      USER_ACTION_TYPE.USER_ACTION_TYPE_101,
      isMain ? TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3 : undefined,
    );
  }
}
