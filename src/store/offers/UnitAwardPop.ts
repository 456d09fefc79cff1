/*
 * Shows the chapter pack that the unit award module holds as current, and sells it. onInit settles
 * the slot, registers for that slot's ticks and fills the view; the slot drives the countdown,
 * while the contents and the order come from the module's current info. A purchase or the end of
 * the time closes the popup, and closing ends the registration and clears the current info.
 */
import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import { PayScene, UniPropType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { discountParts, fullPrice, inFull } from '../packs/discount.ts';
import { contentsOf } from './contents.ts';
import type { Slot, UnitAwardInfo } from './UnitAwardModule.ts';
import type { UnitRewardItem } from './UnitRewardItem.ts';

/** cells of a row */
const ROW = 3;

/** The pack of a completed chapter. */
export class UnitAwardPop extends BasePop {
  static override readonly type = 'pop.UnitAwardPop';
  override _dType = DialogType.DG_ChapterPack;
  bg!: Sprite;
  title!: Label;
  cdTimeDown!: Label;
  price!: Label;
  offPrice!: Label;
  buyTimesTxt!: Label;
  cutHead!: Label;
  cutBody!: Label;
  rewardContent_one!: Node;
  rewardContent_two!: Node;
  buyBtn!: Button;
  /** the first three stand in row one, the others in row two */
  rewards!: readonly UnitRewardItem[];
  private slot: Slot = 1;

  protected override onLoad(): void {
    super.onLoad();
    this.buyBtn.node.on('click', this.onBuy, this);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { unitAwardModule } = services;
    // Whatever isn't 2 counts as slot one.
    this.slot = data?.param === 2 ? 2 : 1;
    // When no pack was chosen beforehand, the first slot's is taken. The slot is set to 1 along
    // with it, or the countdown could belong to the other pack.
    if (!unitAwardModule.curUnitAwardInfo) {
      unitAwardModule.openDefaultAward();
      this.slot = 1;
    }
    // Comes after the slot is settled, because onClosed unregisters with the same value.
    unitAwardModule.register(this.slot, this);
    // Draws the time without waiting for a tick. If none is left, this already asks the popup to
    // close.
    this.whenTick(unitAwardModule.secondsLeft(this.slot));
    if (unitAwardModule.curUnitAwardInfo) this.show(unitAwardModule.curUnitAwardInfo);
  }

  private show({ giftPack, stageId, stageName, times }: UnitAwardInfo): void {
    const { price, label } = giftPack.attr;
    const picture = pictureAt(`textures/unitAward/${stageId}/spriteFrame`);
    // Without a picture the background keeps its frame, and the rest is still shown.
    if (picture) this.bg.frame = picture;
    else this.logger.warn('there is no picture of stage', stageId);
    this.title.text = stageName;
    this.price.text = inFull(price);
    this.offPrice.text = fullPrice(price, label);
    [this.cutHead.text, this.cutBody.text] = discountParts(label);
    this.cutBody.node.active = !!this.cutBody.text;
    // Purchases left out of those allowed: with 3 allowed and 1 made it reads "2 / 3".
    this.buyTimesTxt.text = `${times - giftPack.purchases} / ${times}`;
    this.showRewards(giftPack);
  }
  private showRewards({ attr, id }: UnitAwardInfo['giftPack']): void {
    const contents = contentsOf(attr);
    for (const [i, cell] of this.rewards.entries()) {
      const content = contents[i];
      cell.node.active = !!content;
      if (!content) continue;
      cell.setUniProp(content);
      const isThing = content.Type === UniPropType.UniPropTypeThing;
      // A content that isn't a thing has no description to open, so it passes 0 for the ID.
      cell.setDesBtnState(isThing, isThing ? content.ID : 0);
    }
    this.rewardContent_one.active = true;
    // Three contents fill row one and leave row two hidden; a fourth brings it up.
    this.rewardContent_two.active = contents.length > ROW;
    if (contents.length > this.rewards.length) this.logger.warn('attr things out of range. Pack id:', id);
  }

  whenTick(seconds: number): void {
    this.cdTimeDown.text = Formatter.formatTimeStr(seconds);
    // The module goes through a copy of its listeners, so unregistering in the middle of a tick
    // doesn't disturb it.
    if (seconds === 0) this.close();
  }

  private onBuy(): void {
    const { storeModule, unitAwardModule } = services;
    // Read at the tap and not kept from show, so the order is for whatever pack the module holds
    // as current then.
    const pack = unitAwardModule.curUnitAwardInfo?.giftPack;
    if (!pack) return;
    const { price, desc } = pack.attr;
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: 0,
      user_info_type: USER_ACTION_TYPE.USER_ACTION_TYPE_2,
      cost: price,
    });
    storeModule.buyGiftPack2(pack.id, desc, PayScene.PaySceneChapterPack, () => {
      // Asks for the packs anew. The module does the same on PAY_SUCCESS, and its flag lets a
      // second call pass without effect while the first is under way.
      unitAwardModule.onBoughtSucc();
      this.close();
    });
  }
  override onClosed(): void {
    services.unitAwardModule.unregister(this.slot, this);
    // Cleared so that a later opening without a choice falls back to the first slot rather than to
    // this pack.
    services.unitAwardModule.resetCurUnitAwardInfo();
  }
}
