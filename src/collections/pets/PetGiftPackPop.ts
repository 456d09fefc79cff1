/*
 * Fills a popup from the offer that the pet module holds, plays an entrance and starts the
 * purchase. onInit lays out the offer's props, the skin in its own place and the others in the
 * reward cells, and then picks the animation. buy leaves the purchase to the module and doesn't
 * close the popup itself. Closing follows from the status event, so a payment that arrives late
 * closes it in the same way.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import { platform } from '../../engine/platform.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** on this device, the day on which it opened last */
const OPENED = 'PET_GIFTPACK_OPEN_KEY';

/** Sells a skin for the pet, with some things besides. */
export class PetGiftPackPop extends BasePop {
  static override readonly type = 'pop.PetGiftPackPop';
  spine!: Skeleton;
  btnPurchase!: ButtonFixed;
  lbPrice!: Label;
  petSkinItem!: RewardItem;
  btnPetSkinInfo!: ButtonFixed;
  /** what else is in it */
  rewards: readonly RewardItem[] = [];

  private get offer() {
    return services.petModule?.petGiftPackGoodsInfo;
  }
  protected override onLoad(): void {
    super.onLoad();
    this.btnPurchase.node.on('click', this.buy, this);
    // The same event also announces a new offer, so the popup closes only if nothing is on sale
    // any more.
    this.onEvent(EVT.PET_GIFTPACK_STATUS_CHANGED, () => void (services.petModule?.isPackOnSale || this.close()));
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.showContents();
    this.spine.setAnimation(0, this.isFirstToday() ? 'in' : 'idle_in');
    // Queued on the same track, the loop begins after the entrance instead of replacing it.
    this.spine.addAnimation(0, 'idle_loop', true);
  }
  private isFirstToday(): boolean {
    // The device's local calendar day counts: 23:59 and 00:01 are two days, though two minutes
    // apart.
    const today = new Date(platform.now()).toLocaleDateString();
    const isFirst = platform.storage.get(OPENED) !== today;
    if (isFirst) platform.storage.set(OPENED, today);
    return isFirst;
  }
  private showContents(): void {
    // A copy, because shift below empties it while this.rewards has to keep its cells.
    const cells = [...this.rewards];
    for (const { node } of [this.petSkinItem, ...cells]) node.active = false;
    for (const prop of this.offer?.Props ?? []) {
      const isSkin = prop.Type === UniPropType.UniPropTypePetSkin;
      // Props other than the skin take the cells in order. With three cells, a fourth such prop
      // gets undefined and is skipped.
      const cell = isSkin ? this.petSkinItem : cells.shift();
      if (!cell) continue;
      cell.node.active = true;
      cell.setUniProp(prop, isSkin);
    }
    this.lbPrice.text = `${i18n.t(i18nKeys.COMMON_DOLLAR_SYMBOL)}${this.offer?.Price ?? ''}`;
  }

  private async buy(): Promise<void> {
    const { offer } = this;
    if (!offer) return;
    playSound(AudioName.BUTTON_CLICK);
    const { USER_ACTION_TYPE_2 } = USER_ACTION_TYPE;
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_517, USER_ACTION_TYPE_2, 0, offer.GiftPackId);
    this.btnPurchase.interactable = false;
    await services.petModule!.buyPetGiftPack();
    // A successful purchase emits the status event before this resumes, so the popup may have
    // closed by now.
    if (this.isValid) this.btnPurchase.interactable = true;
  }
}
