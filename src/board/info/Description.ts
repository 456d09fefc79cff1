import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { tableText } from '../../core/tables/tableText.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ITEM_USAGE } from '../../net/schema/configEnums.ts';
import { AdvertType, BOARD_ID, PropertyType, UserGuidesType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { ADVERT_STEP_TYPE, PAGE_TYPE, SCENE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { AdWrapper } from '../../store/adverts/AdWrapper.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import type { ViewStack } from '../../ui/views/ViewStack.ts';
import { startSilkBag } from '../actions/opening.ts';
import { recoverThing, sellThing } from '../actions/selling.ts';
import { E_Guide } from '../guide/E_Guide.ts';
import { endTutorialStep } from '../guide/tutorial.ts';
import type { FillThingInfo } from '../hints/FillThingInfo.ts';
import { PROD_TYPE, type ProdType } from '../producer/PROD_TYPE.ts';
import { canUnlockPack } from '../questions/targets.ts';
import type { Thing } from '../Thing.ts';
import { coolDownOf, isRunning, isSilkBag, isTutorialBag, Offer, offersFor } from './offers.ts';

/** how many offers have room */
const ROOM = 2;
/** between texts and buttons */
const GAP = 10;
/** the middle of the description's place */
export const TIP = -29;
const APART = 8;
/** what the index says after a sale */
const SOLD = -1;
const OTHER_BAG_OPENS = ['有其他锦囊正在解锁。', 'Another silk bag is opening already.'] as const;

/** how the video button looks for each kind of advert, and what the event log calls its place */
const VIDEOS: { readonly [type: number]: readonly [look: string, scene: number] } = {
  [AdvertType.AdvertTypeUnlockThing]: ['unlock', SCENE_TYPE.SCENE_TYPE_504],
  [AdvertType.AdvertTypeBubbleThing]: ['bubble', SCENE_TYPE.SCENE_TYPE_503],
  [AdvertType.AdvertTypeCoolDown]: ['cd', SCENE_TYPE.SCENE_TYPE_502],
};
const PAGES: { readonly [board: number]: number } = {
  [BOARD_ID.MAIN]: PAGE_TYPE.PAGE_TYPE_100,
  [BOARD_ID.MEMORIAL]: PAGE_TYPE.PAGE_TYPE_1006,
  [BOARD_ID.MAKEUP]: PAGE_TYPE.PAGE_TYPE_1014,
};

/** The bar below a board: what the selected thing is, and what can be done with it. */
export class Description extends BaseComponent {
  static override readonly type = 'Description';
  title!: Label;
  addition!: Label;
  sellBtn!: Button;
  sellCount!: Label;
  freeRestoreBtn!: ButtonFixed;
  speedUpBtn!: Button;
  speedDesc!: Node;
  speedTime!: Node;
  speedPrice!: Label;
  speedCount!: Label;
  unlockBtn!: Button;
  unlockDesc!: Node;
  unlockTime!: Node;
  unlockPrice!: Label;
  unlockCount!: Label;
  unlock2Btn!: Button;
  bookViewBtn!: Button;
  itemTip!: Label;
  /** shown while a thing is described, and otherwise */
  normalNode!: Node;
  otherNode!: Node;
  cancelBtn!: Button;
  otherTips!: Label;
  btnUnlockByAd!: Button;
  vsUnlockByAd!: ViewStack;
  lbUnlockByAdSec!: Label;
  adTicketNode!: Node;
  adTicket!: Label;
  timeTipNode!: Node;
  item_time!: Label;
  fillThingInfo!: FillThingInfo;
  /** the texts take the width that the buttons leave */
  words!: Node;
  offers!: Node;

  private board = BOARD_ID.MAIN;
  /** the cell that is described, -1 for none */
  private index = -1;
  private kind: number | undefined;
  private advert: AdWrapper | null = null;

  set boardID(id: BOARD_ID) {
    this.board = id;
  }
  /** by the kind of offer */
  private get buttons(): readonly Button[] {
    return [this.sellBtn, this.speedUpBtn, this.unlockBtn, this.unlock2Btn, this.btnUnlockByAd, this.freeRestoreBtn];
  }
  private get thing(): Thing | null {
    return services.dataManager.getBoardDataByID(this.board)?.gridsOnBoard[this.index]?.thing ?? null;
  }

  protected onLoad(): void {
    services.timeManager.register(this, TIME_TYPE.SECOND);
    services.guideManager?.addGuideNode(E_Guide.free_restore, this.freeRestoreBtn.node);
    this.onEvent(EVT.THING_SELECTED, this.whenSelected);
    this.onEvent(EVT.ITEM_DESCRIPTION_REFRESH, ([board, index]) => {
      if (board === this.board) this._refreshUI(index);
      else if (index === SOLD && !this.thing) this._refreshUI(); // only the last sale of all can be undone
    });
    this.onEvent(EVT.AD_READY_STATE_CHANGE, this.whenVideosChange);
    this.onEvent(EVT.AD_CHANGE, this.whenVideosChange);
    this.whenTapped(this.sellBtn, this.sell);
    this.whenTapped(this.speedUpBtn, this.speedUp);
    this.whenTapped(this.unlockBtn, (thing) => thing.checkUnlock());
    this.whenTapped(this.unlock2Btn, this.onClickUnlockSpecial);
    this.whenTapped(this.btnUnlockByAd, this.watchVideo);
    this.whenTapped(this.freeRestoreBtn, this.onClickFreeRestoreBtn);
    this.whenTapped(this.bookViewBtn, this.onClickBookViewBtn);
    this.cancelBtn.node.on('click', this.onClickCancel, this);
    this._refreshUI();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
  private whenTapped({ node }: Button, act: (thing: Thing) => unknown): void {
    node.on('click', () => {
      const { thing } = this;
      playSound(AudioName.BUTTON_CLICK);
      if (thing) act.call(this, thing);
    });
  }

  private whenSelected([board, index]: [BOARD_ID, number?]): void {
    if (board !== this.board) return;
    this._refreshUI(index);
    const { thing } = this;
    if (!thing) return;
    if (!thing.isLock1 && !thing.isInCD) this.itemTip.node.getComponent(Animation)?.play();
    for (const { node } of this.buttons) if (node.active) node.getComponent(Animation)?.play();
  }

  // ---- what is shown

  _refreshUI(index?: number): void {
    this.fillThingInfo.node.active = false;
    this.index = index ?? -1;
    const { thing } = this;
    this.kind = thing?.id;
    this.normalNode.active = !!thing;
    this.otherNode.active = !thing;
    if (thing) this.describe(thing);
    else this.prompt(index === SOLD ? services.thingManager.tempThing : null);
  }
  private prompt(sold: Thing | null): void {
    const { node } = this.otherTips;
    this.cancelBtn.node.active = !!sold;
    Object.assign(node, sold ? { x: -66, width: 380 } : { x: 0, width: 490 });
    this.otherTips.wrap = node.width;
    this.otherTips.text = sold
      ? i18n.t(i18nKeys.MERGE_THING_SOLD_OUT_MSG, sold.attr.descTitle)
      : i18n.t(i18nKeys.MERGE_CLICK_THING_TO_INSPECT_DETAIL_MSG);
  }

  private describe(thing: Thing): void {
    const { attr, boardID } = thing;
    const category = services.dataManager.category.find((row) => row.Category === attr.category);
    this.advert = services.adManager.checkAdvertForThing(thing);
    this.fillThingInfo.setFillThingInfo(thing);
    this.setTimeOfItem(thing);
    this.title.text = i18n.t(i18nKeys.MERGE_DESC_THING_TITLE_WITH_LEVEL_MSG, attr.descTitle, attr.level);
    this.addition.text = `(${tableText(category?.NameKey, category?.Name) ?? ''})`;
    const mustWait = isSilkBag(thing) && !isRunning(thing) && !canUnlockPack(boardID);
    this.itemTip.text = mustWait ? textOf(OTHER_BAG_OPENS) : (attr.descContent ?? '');

    const offers = offersFor(thing, this.advert);
    for (const [kind, { node }] of this.buttons.entries()) node.active = offers.slice(0, ROOM).includes(kind);
    if (this.btnUnlockByAd.node.active) this._updateAdView();
    this.sellCount.text = `${attr.price}`;
    this.unlockPrice.text = `${thing.isBubble ? attr.bubblePrice : attr.activePrice}`;
    this.unlockTime.active = thing.isBubble;
    this.unlockDesc.active = !thing.isBubble;
    this.showTimes(thing);
    this.fitWords();
    if (offers.includes(Offer.FREE_RESTORE)) services.guideManager?.checkOnceGuide(UserGuidesType.FreeRestoreGuides);
  }

  private fitWords(): void {
    const { words, offers } = this;
    offers.getComponent(Layout)!.apply();
    const width = offers.x - offers.width - words.x - GAP;
    if (width > words.width) this.bookViewBtn.renew(); // quick taps there were meant for the offer that is gone
    words.width = width;
    for (const { node } of [this.title, this.addition, this.itemTip]) node.width = words.width - node.x;
    this.itemTip.wrap = this.itemTip.node.width;
    // few lines stand close below the name, and all of it in the middle
    const { node } = this.itemTip;
    const free = Math.max(0, node.height - this.itemTip.measure().height);
    const apart = Math.min(APART, free / 2);
    node.y = TIP + free / 2 - apart;
    words.y = (apart - free) / 2;
  }

  /** What changes every second. */
  private showTimes(thing: Thing): void {
    const { seconds, price } = coolDownOf(thing);
    this.speedTime.active = seconds > 0;
    this.speedDesc.active = seconds <= 0;
    this.speedCount.text = Formatter.formatTimeStr(Math.ceil(seconds));
    this.speedPrice.text = isTutorialBag(thing) ? i18n.t(i18nKeys.COMMON_FREE) : `${price}`;
    this.unlockCount.text = `${Math.ceil(thing.cd)}`;
    this.lbUnlockByAdSec.text = `${Math.ceil(thing.isBubble ? thing.cd : seconds)}`;
  }
  uniUpdate(): void {
    const { thing } = this;
    // its time may have made something else of it, or the server has never known it
    if (thing?.id !== this.kind) this._refreshUI(thing ? this.index : -2);
    else if (thing) {
      this.advert = services.adManager.checkAdvertForThing(thing);
      this.showTimes(thing);
    }
  }

  /** The time that a clock still holds. */
  setTimeOfItem({ itemType, accSecLeft }: Thing): void {
    this.timeTipNode.active = itemType === ITEM_USAGE.ITEM_USAGE_ACC_SINGLE;
    this.item_time.text = Formatter.formatTime_sec(accSecLeft);
  }

  private whenVideosChange(): void {
    const { thing } = this;
    if (!thing) return;
    const isOffered = offersFor(thing, services.adManager.checkAdvertForThing(thing)).includes(Offer.UNLOCK_BY_AD);
    if (isOffered !== this.btnUnlockByAd.node.active) this._refreshUI(this.index);
  }
  _updateAdView(): void {
    const video = VIDEOS[this.advert?.data?.item.Type ?? AdvertType.AdvertTypeNone];
    if (!video) return;
    const [look, scene] = video;
    this.vsUnlockByAd.currentViewStack = look;
    AutoGenReportManger.advertReport(scene, ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_1);
    const tickets = services.dataManager.property.getProperty(PropertyType.AdvertTicket);
    this.adTicketNode.active = tickets > 0;
    this.adTicket.text = `${tickets}`;
  }

  /** Another thing may have been selected while the server was asked. */
  private refresh(thing: Thing): void {
    thing.ctrl?.thingUIActive();
    if (this.isValid && thing === this.thing) this._refreshUI(this.index);
  }

  // ---- what can be done

  private sell(thing: Thing): void {
    const { boardID, gridIndex } = thing;
    if (thing.attr.rare) services.popupManager!.open(PopupId.ENTER_SELL, { data: { boardID, gridIndex } });
    else sellThing(thing);
  }
  onClickCancel(): void {
    playSound(AudioName.BUTTON_CLICK);
    recoverThing(services.thingManager.tempThing);
  }

  private speedUp(thing: Thing): void {
    if (thing.isUnlocking) return;
    const { storeModule } = services;
    if (thing.prod) {
      const [cost, type] = thing.prod.getCDCost();
      if (type !== PROD_TYPE.MAX)
        storeModule.checkCanBuy(PropertyType.Diamond, cost, () => this._requestRestore(thing, type, false));
    } else if (!isSilkBag(thing) || thing.cd <= 0) return;
    else if (isTutorialBag(thing)) {
      thing.restoreThingState();
      this.refresh(thing);
      endTutorialStep();
    } else {
      const { seconds, price } = coolDownOf(thing);
      const open = () => this.askOnce(thing, () => thing.requestSilkBagUnlock(seconds));
      storeModule.checkCanBuy(PropertyType.Diamond, price, open);
    }
  }
  onClickFreeRestoreBtn(thing: Thing): void {
    this._requestRestore(thing, PROD_TYPE.PASSIVE, true);
  }
  private _requestRestore(thing: Thing, type: ProdType, isFree: boolean): void {
    this.askOnce(thing, () => thing.requestRestoreOnce(type, thing.prod?.getCurCD() ?? 0, isFree));
  }
  /** One request for a thing at a time. */
  private async askOnce(thing: Thing, ask: () => Promise<boolean>): Promise<void> {
    if (thing.isUnlocking) return;
    thing.isUnlocking = true;
    try {
      if (!(await ask())) this.logger.error('the cool-down goes on. thing:', thing.id);
    } finally {
      thing.isUnlocking = false;
      this.refresh(thing);
    }
  }

  onClickUnlockSpecial(thing: Thing): void {
    startSilkBag(thing);
    this.refresh(thing);
    endTutorialStep();
  }
  onClickBookViewBtn({ boardID, gridIndex }: Thing): void {
    services.bookModule.initialize(boardID, gridIndex);
    endTutorialStep();
  }

  // ---- rewarded videos

  private async watchVideo(thing: Thing): Promise<void> {
    const { advert } = this;
    const type = advert?.data?.item.Type;
    if (!advert || type === undefined) return;
    const isBubble = type === AdvertType.AdvertTypeBubbleThing;
    const isCoolDown = type === AdvertType.AdvertTypeCoolDown;
    thing.isBubblePaused ||= isBubble;
    let isClaimed = false;
    try {
      isClaimed = await advert.playRewardedAdvertAndClaimAsync(savedBy(type, thing));
    } finally {
      if (isBubble) thing.isBubblePaused = false;
    }
    const served = isClaimed && onItsBoard(thing);
    if (!served) return;
    if (isCoolDown) this.endCoolDown(served, advert);
    else served.checkUnlock(true);
    this.refresh(served);
  }
  private endCoolDown(thing: Thing, { data }: AdWrapper): void {
    const longest = data!.misc!.CoolDownCeiling;
    const { seconds } = coolDownOf(thing);
    if (seconds > 0 && (longest === -1 || seconds <= longest)) thing.restoreThingState(thing.prod?.empty);
    else this.logger.info('nothing to speed up. thing:', thing.id);
    AutoGenReportManger.genUserTrackReport(
      PAGES[this.board],
      USER_ACTION_TYPE.USER_ACTION_TYPE_1010,
      0,
      100000 + thing.id,
    );
  }
}

/** What the video saves the player: diamonds or seconds. */
function savedBy(type: AdvertType, thing: Thing) {
  const { bubblePrice, activePrice } = thing.attr;
  if (type === AdvertType.AdvertTypeBubbleThing) return { BubbleValue: bubblePrice };
  if (type === AdvertType.AdvertTypeCoolDown) return { CoolDownSec: Math.ceil(coolDownOf(thing).seconds) };
  return { UnlockValue: activePrice };
}

/** The same thing, also when its board was fetched anew meanwhile; none when it has left. */
const onItsBoard = ({ board, uniqueID }: Thing): Thing | null | undefined =>
  board?.gridsOnBoard.find(({ thing }) => thing?.uniqueID === uniqueID)?.thing;
