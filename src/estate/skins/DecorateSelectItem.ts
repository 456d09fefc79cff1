import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { EventNames } from '../../core/events/EventNames.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { IconLabelButton } from '../../ui/buttons/IconLabelButton.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { refuse } from '../../ui/tips/refuse.ts';
import { toast } from '../../ui/tips/toast.ts';
import type { UserEstateUnitSkinInfo } from '../data/UserEstateUnitSkinInfo.ts';
import { unitPicture } from '../pictures.ts';

const SPEED = 1.5;

/** One skin of a unit, to look at, to buy or to wear. */
export class DecorateSelectItem extends BaseComponent {
  static override readonly type = 'estate.DecorateSelectItem';
  selectedBg!: Node;
  /** marks the skin that is worn */
  completeIcon!: Node;
  selectEff!: Node;
  spUnit!: Sprite;
  rewardStarNode!: Node;
  starNumLabel!: Label;
  btnBuy!: IconLabelButton;
  btnDress!: IconLabelButton;
  btnSelect!: Button;
  anim!: Animation;
  private _data!: UserEstateUnitSkinInfo;

  protected onLoad(): void {
    this.btnSelect.node.on('click', this.select, this);
    this.btnDress.node.on('click', this.dress, this);
    this.btnBuy.node.on('click', this.buy, this);
  }

  get data(): UserEstateUnitSkinInfo {
    return this._data;
  }
  set data(skin: UserEstateUnitSkinInfo) {
    this._data = skin;
    this.logger.info('decorate select item:', skin.unit.unitId, skin.skinId);
    this.anim.node.active = false;
    this.refresh();
    const { stage, unitId } = skin.unit;
    this.picture.path = unitPicture(stage.stageId, unitId, skin.skinId);
  }
  private get picture(): PathSprite {
    return this.spUnit.node.getComponent(PathSprite)!;
  }

  refresh(): void {
    const skin = this._data;
    const isWorn = skin.unit.curSkinId === skin.skinId;
    const isOwned = skin.curLevel > 0;
    for (const mark of [this.selectedBg, this.selectEff, this.completeIcon]) mark.active = isWorn;
    this.btnBuy.node.active = !isWorn && !isOwned;
    this.btnDress.node.active = !isWorn && isOwned;
    this.rewardStarNode.active = !isOwned;
    this.starNumLabel.text = `+${skin.getLevelTotalRewardStar(1)}`;
    const { PriceType, PriceNum } = skin.getLevelInfo(1) ?? { PriceType: 0, PriceNum: 0 };
    const { btnBuy } = this;
    btnBuy.lbText!.node.parent!.active = PriceNum > 0; // with the currency
    btnBuy.node.find('free')!.active = PriceNum <= 0;
    if (PriceNum <= 0) return;
    btnBuy.spIcon!.frame = services.projectConfig.getPropertyTypeInfo(PriceType)?.spriteFrame ?? null;
    btnBuy.lbText!.text = String(PriceNum);
  }
  onSelectChange(selected: DecorateSelectItem | null): void {
    this.selectEff.active = this.selectedBg.active = selected === this;
  }
  onHide(): void {
    this.picture.path = '';
  }

  playShowAnim(): void {
    this.anim.node.active = true;
    this.play('anim_kuang_in1');
  }
  playHideAnim(): void {
    this.play('anim_kuang_chuchang');
  }
  private play(clip: string): void {
    this.anim.getState(clip)!.speed = SPEED;
    this.anim.play(clip);
  }

  // ---- taps

  private select(): void {
    // the tutorial lets one touch the picture to buy it
    if (services.dataManager.isGuide && this._data.curLevel <= 0) {
      this.buy();
      return;
    }
    playSound(AudioName.SELECT);
    this.dispatchCustomEvent(EventNames.EVENT_ESTATE_DECORATE_SELECT_PREVIEW, this);
  }
  private dress(): void {
    playSound(AudioName.BUTTON_CLICK);
    this.dispatchCustomEvent(EventNames.EVENT_ESTATE_DECORATE_DRESS_UP, this);
  }
  private buy(): void {
    const { dataManager, estateManager, eventMgr, storeModule } = services;
    const skin = this._data;
    // the price of a second purchase would be taken for nothing
    if (estateManager.viewCtrl?.isUpgrading) {
      toast(i18nKeys.COMMON_WAIT_CONNECTING_MSG);
      return;
    }
    if (this.picture.isLoading) {
      refuse(this.btnBuy.node, i18nKeys.COMMON_WAIT_CONNECTING_MSG); // nobody pays for what he hasn't seen
      return;
    }
    playSound(AudioName.BUTTON_CLICK);
    this.logger.info('buy skin', skin.unit.unitId, skin.skinId);
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: PAGE_TYPE.PAGE_TYPE_120,
      user_info_type: USER_ACTION_TYPE.USER_ACTION_TYPE_205,
      trigger_time: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
      cost: skin.getLevelInfo(skin.curLevel + 1)?.PriceNum,
    });
    const { PriceType, PriceNum } = skin.getLevelInfo(1)!;
    storeModule.checkCanBuy(PriceType, PriceNum, () => {
      eventMgr.emit(EVT.ESTATE_UPGRADE_CONFIRM, [skin, null]);
      if (dataManager.isGuide) eventMgr.emit(EVT.GUIDE_MASK_CHANGE, [false, false]);
    });
  }
}
