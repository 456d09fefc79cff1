/*
 * Draws one advert offer as a shop item and handles the taps on it. The advert type picks an
 * `AdWrapper`, and `_updateView` reads that wrapper's status and data afresh whenever an advert
 * event arrives. A tap passes through `pressAdvert`, which is given `play` as a callback; `play`
 * then lets the wrapper run the video and the claim. Nothing is redrawn after a claim here,
 * because the new record reaches the view through the same events. Reports take scene and page
 * from getters, so they follow the current type and the popups open at that moment.
 */
import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PopupId } from '../../core/PopupId.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import { middle } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { AdvertType, GoodsType, PropertyType } from '../../net/schema/enums.ts';
import type { AdvertDataItem } from '../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import {
  ADVERT_STEP_TYPE,
  PAGE_TYPE,
  SCENE_TYPE,
  TRIGGER_TIME_TYPE,
  USER_ACTION_TYPE,
} from '../../report/gen/codes.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import { boxPicture } from '../../wallet/rewards/pictures.ts';
import { BaseGoodsHandler } from '../purchases/BaseGoodsHandler.ts';
import { AdState } from './AdState.ts';
import type { AdWrapper } from './AdWrapper.ts';
import { pressAdvert } from './pressAdvert.ts';

const {
  AdvertTypeNone,
  AdvertTypePower,
  AdvertTypeDailyBox,
  AdvertTypeDailyDiamond,
  AdvertTypeDailyGold,
  AdvertTypeCardBoxShop,
} = AdvertType;

/**
 * A kind without an entry, such as AdvertTypeBingoShop, is reported with scene 0.
 */
const SCENES: { readonly [type: number]: number } = {
  [AdvertTypePower]: SCENE_TYPE.SCENE_TYPE_501,
  [AdvertType.AdvertTypeCoolDown]: SCENE_TYPE.SCENE_TYPE_502,
  [AdvertType.AdvertTypeBubbleThing]: SCENE_TYPE.SCENE_TYPE_503,
  [AdvertType.AdvertTypeUnlockThing]: SCENE_TYPE.SCENE_TYPE_504,
  [AdvertType.AdvertTypeLimitedSale]: SCENE_TYPE.SCENE_TYPE_505,
  [AdvertTypeDailyBox]: SCENE_TYPE.SCENE_TYPE_506,
  [AdvertTypeDailyDiamond]: SCENE_TYPE.SCENE_TYPE_507,
  [AdvertTypeDailyGold]: SCENE_TYPE.SCENE_TYPE_508,
  [AdvertType.AdvertTypeSignInReward]: SCENE_TYPE.SCENE_TYPE_2001,
  [AdvertType.AdvertTypeFloatGift]: SCENE_TYPE.SCENE_TYPE_509,
  [AdvertType.AdvertTypeShopSpecial]: SCENE_TYPE.SCENE_TYPE_511,
  [AdvertTypeCardBoxShop]: SCENE_TYPE.SCENE_TYPE_513,
};
/** the last one that is open counts */
const PAGES = [
  [PopupId.AD_ACTIVE, PAGE_TYPE.PAGE_TYPE_1003],
  [PopupId.STORE, PAGE_TYPE.PAGE_TYPE_110],
  [PopupId.SEVEN_GIFT, PAGE_TYPE.PAGE_TYPE_1001],
  [PopupId.ENERGY_2, PAGE_TYPE.PAGE_TYPE_5003],
] as const;
/** kinds that show what they bring; the others keep the pictures of their scene */
const GOODS = [AdvertTypeCardBoxShop, AdvertTypePower, AdvertTypeDailyBox, AdvertTypeDailyDiamond, AdvertTypeDailyGold];

/** A kind of advert as something in a shop, which a video pays for. */
export class AdGoodHandler extends BaseGoodsHandler {
  static override readonly type = 'AdGoodHandler';
  /**
   * `onLoad` looks up the wrapper by this value, so a later change has to go through `setAdType`,
   * which looks it up again.
   */
  advertType: AdvertType = AdvertTypeNone;
  /** shows the picture of the thing by itself */
  autoIcon = true;
  /**
   * Only `onEnable` heeds this; `setAdType` reports the offer in either case.
   */
  isEnableReport = true;
  /**
   * Must be set before `onLoad`, which binds its click. The widgets below may stay null, and each
   * step that needs one is then skipped.
   */
  btnBuy!: Button;
  btnDetail: Button | null = null;
  spThingIcon: Sprite | null = null;
  spGoodsIcon: Sprite | null = null;
  lbRemainTimes: Label | null = null;
  lbBuyButton: Label | null = null;
  spDoneIcon: Sprite | null = null;
  lbNumber: Label | null = null;
  redDot: Node | null = null;
  adWrapper: AdWrapper | null = null;
  private live = true;
  /**
   * The page to report when none of the popups in PAGES is open.
   */
  private page_id = 0;

  protected onLoad(): void {
    // Null when the manager made no wrappers, as on a runtime that is too old; the view then hides
    // its node.
    this.adWrapper = services.adManager.getAdWrapper(this.advertType) ?? null;
    this.onEvent(EVT.AD_READY_STATE_CHANGE, () => this._updateView());
    // While a cool-down runs, the wrapper emits this each time its rounded seconds change, which
    // keeps the time on the button moving.
    this.onEvent(EVT.AD_CHANGE, (type) => type === this.advertType && this._updateView());
    // a kind that is offered no more isn't named by the event above
    this.onEvent(EVT.AFTER_AD_DATA_UPDATED, () => this._updateView());
    this.btnBuy.node.on('click', this.whenPressed, this);
    this.btnDetail?.node.on('click', this.showDetails, this);
    this._updateView();
  }
  protected onEnable(): void {
    if (this.isEnableReport) this.adShowReport();
  }

  /** false freezes it as it is */
  get isLive(): boolean {
    return this.live;
  }
  set isLive(live: boolean) {
    // Setting true redraws at once and so catches up on events missed while frozen; setting false
    // makes `_updateView` return before it touches anything.
    this.live = live;
    this._updateView();
  }
  setAdType(type: AdvertType, pageId = 0): void {
    this.advertType = type;
    this.page_id = pageId;
    // The wrapper has to be replaced before the redraw, or the old kind's record would be shown
    // under the new type.
    this.adWrapper = services.adManager.getAdWrapper(type) ?? null;
    this._updateView();
    this.adShowReport();
  }

  // ---- the event log

  private get scene(): number {
    return SCENES[this.advertType] ?? 0;
  }
  private get page(): number {
    // With STORE and ENERGY_2 both open, two rows remain and the later one gives PAGE_TYPE_5003.
    const open = PAGES.filter(([id]) => services.popupManager?.getExistsPopup(id));
    return open.at(-1)?.[1] ?? this.page_id;
  }
  /** The player sees the offer. */
  adShowReport(): void {
    const isForBoard = [502, 503, 504].includes(this.scene);
    if (isForBoard) platform.host?.publisher?.reportValue?.('5_6', 'merge_view');
    AutoGenReportManger.advertReport(this.scene, ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_1, this.page);
  }

  // ---- what is shown

  _updateView(): void {
    if (!this.isLive) return;
    const { adWrapper, lbNumber, btnDetail } = this;
    const status = adWrapper?.status ?? AdState.NOT_AVAILABLE;
    const data = adWrapper?.data;
    this.node.active = status !== AdState.NOT_AVAILABLE;
    if (!data || !this.node.active) return;
    const { item } = data;
    // Hidden first, since only `showGoods` turns it on again, for a thing or a known card box.
    if (btnDetail) btnDetail.node.active = false;
    if (lbNumber) {
      lbNumber.node.active = !!item.Prop;
      lbNumber.text = `${item.Prop?.Num ?? ''}`;
    }
    if (GOODS.includes(this.advertType)) this.showGoods(item);
    // Rounded in the same way as in the wrapper's `countDown`, so 89.6 seconds left are shown as
    // 90 and the text agrees with the event that caused the redraw.
    if (this.lbBuyButton)
      this.lbBuyButton.text =
        status === AdState.IN_CD ? Formatter.formatTimeStr(Math.round(data.cdTimeSec)) : i18n.t(i18nKeys.COMMON_CLAIM);
    this.showTimes(item, status);
  }
  /**
   * With a done icon, a used-up offer swaps button and count for that icon; without one, the
   * button stays visible but disabled. Cooling down or loading doesn't disable it, so such taps
   * still reach `pressAdvert`.
   */
  private showTimes({ LimitTimes, ClaimedTimes }: AdvertDataItem, status: AdState): void {
    const { btnBuy, lbRemainTimes, spDoneIcon, redDot } = this;
    const isOver = status === AdState.OUT_OF_TIMES;
    const isDone = isOver && !!spDoneIcon;
    if (spDoneIcon) spDoneIcon.node.active = isDone;
    btnBuy.node.active = !isDone;
    btnBuy.interactable = !isOver;
    btnBuy.node.getComponent(ButtonHelperCanGray)?.setInteractable(!isOver);
    if (lbRemainTimes) {
      lbRemainTimes.node.active = !isDone;
      // Zero is forced because a board advert can also be over through the limit it shares with
      // other kinds. With a limit of 5 and 2 claimed the text says 3, but 0 once the shared total
      // is reached.
      lbRemainTimes.text = i18n.t(i18nKeys.AD_REMAIN_TIMES, isOver ? 0 : LimitTimes - ClaimedTimes);
    }
    if (redDot) redDot.active = status === AdState.READY_TO_PLAY;
  }
  /**
   * Shows one reward only: a thing goes before a currency, and a currency before the first box. A
   * Prop whose Num is 0 doesn't count as a currency, so the box gets its turn.
   */
  private showGoods({ Thing, Prop, Props, Img }: AdvertDataItem): void {
    const { spThingIcon, spGoodsIcon, btnDetail } = this;
    const { dataManager, moduleManager } = services;
    const [box] = Props;
    const isThing = !!Thing?.ID;
    const isCurrency = !isThing && !!Prop?.Type && Prop.Num > 0;
    const isBox = !isThing && !isCurrency && !!box;
    if (spGoodsIcon) spGoodsIcon.node.active = isCurrency;
    if (spThingIcon) spThingIcon.node.active = (isThing && this.autoIcon) || isBox;
    if (isThing) {
      if (spThingIcon && this.autoIcon) dataManager.changeThingIconAsync(spThingIcon, Thing.ID);
      if (btnDetail) btnDetail.node.active = true;
    } else if (isCurrency) {
      if (!spGoodsIcon) return;
      if (Img) this.showRemote(spGoodsIcon, Img);
      else dataManager.changeProperty(spGoodsIcon, Prop.Type, sizeOf(Prop.Type));
    } else if (isBox) {
      if (spThingIcon) spThingIcon.frame = boxPicture(box.ImageID);
      if (btnDetail) btnDetail.node.active = moduleManager.cardCollectModule.cardBoxInfo.has(box.ID);
    } else this.logger.warn('an advert without a reward:', this.advertType);
  }
  /** Hidden until it has come. */
  private showRemote(sprite: Sprite, url: string): void {
    sprite.frame = null;
    Object.assign(sprite.node.getOrAddComponent(ImageLoader), { render: sprite, url });
  }

  // ---- taps

  private whenPressed(): void {
    // Also runs as the callback of the card box popup, so a claim from there takes the same path.
    // The red dot goes out at once, and the next redraw sets it again by status.
    const { advertType, btnBuy, redDot } = this;
    if (advertType === AdvertTypeDailyBox && services.popupManager?.getExistsPopup(PopupId.STORE))
      AutoGenReportManger.genUserTrackReport(
        PAGE_TYPE.PAGE_TYPE_111,
        USER_ACTION_TYPE.USER_ACTION_TYPE_9,
        TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_10,
      );
    if (redDot) redDot.active = false;
    pressAdvert(btnBuy.node, this.adWrapper, (useDiamonds) => this.play(useDiamonds));
  }
  private async play(UseDiamonds: boolean): Promise<void> {
    const { adWrapper, advertType } = this;
    const { effectLayer, popupManager } = services;
    // Measured before the wait, while the node is still where the player tapped it; without an
    // effect layer the reward has no starting point.
    const rect = effectLayer?.calcBoundingRect(this.node);
    const fromVec3 = rect && middle(rect);
    const options = { fromVec3, sceneType: this.scene, pageId: this.page, UseDiamonds };
    if (!(await adWrapper?.playRewardedAdvertAndClaimAsync(options))) return;
    // Only the power and daily kinds get past this line. After them the ENERGY_2 popup is closed,
    // unless the store is open.
    if (!GOODS.includes(advertType) || advertType === AdvertTypeCardBoxShop) return;
    if (!popupManager?.getExistsPopup(PopupId.STORE)) popupManager?.closeById(PopupId.ENERGY_2);
  }

  /**
   * A first entry in Props opens the card box popup; otherwise the book opens at the item's thing,
   * or at 0 if there is none.
   */
  private showDetails(): void {
    const { popupManager, bookModule } = services;
    const item = this.adWrapper?.data?.item;
    const [Prop] = item?.Props ?? [];
    if (!item) return;
    if (!Prop) {
      bookModule.reInitialize(item.Thing?.ID ?? 0);
      return;
    }
    const CountLeft = item.LimitTimes - item.ClaimedTimes;
    const param = { Prop, GainType: GoodsType.GoodsTypeAdvert, CountLeft, callback: () => this.whenPressed() };
    popupManager?.open(PopupId.CARD_BOX_INFO_POP, { data: { param, ...param } });
    AutoGenReportManger.genUserTrackReport(
      PAGE_TYPE.PAGE_TYPE_113,
      USER_ACTION_TYPE.USER_ACTION_TYPE_6,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
      Prop.ID,
    );
  }
}

/**
 * A const below the class works here because it is first read when a view is drawn, after the
 * module has been evaluated.
 */
const sizeOf = (type: PropertyType) =>
  type === PropertyType.Gold || type === PropertyType.Power ? PROPERTY_LEVEL.MALL_1 : PROPERTY_LEVEL.MALL_3;
