import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { AdvertType, BOARD_ID, PropertyType, UniPropType } from '../../net/schema/enums.ts';
import type { ClaimFloatGiftRewardRsp, UniProp } from '../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { ADVERT_STEP_TYPE, PAGE_TYPE, SCENE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { pressAdvert } from '../adverts/pressAdvert.ts';

const diamondsOf = (rewards: readonly UniProp[]): number =>
  rewards.find(({ Type, ID }) => Type === UniPropType.UniPropTypeProperty && ID === PropertyType.Diamond)?.Num ?? 0;

/** What the floating gift brings to whoever watches a video. */
export class FloatGiftView extends BasePop {
  static override readonly type = 'pop.FloatGiftView';
  rewardItems: readonly RewardItem[] = [];
  btnClaim!: Button;
  tipsLabel!: Label;
  cdLabel!: Label;

  protected override onLoad(): void {
    super.onLoad();
    this.btnClaim.node.on('click', this.press, this);
  }
  override onBeforeOpen(): void {
    const { isMothlyVIP, rewards, vipRewards } = services.floatGiftModule.data;
    services.timeManager.register(this, TIME_TYPE.SECOND);
    const [normal, reduced] = [diamondsOf(rewards), diamondsOf(vipRewards)];
    this.tipsLabel.node.active = isMothlyVIP && normal > reduced;
    this.tipsLabel.text = i18n.t(i18nKeys.AD_MONTH_CARD_WATCH_AD_MSG, reduced);
    this.showRewards(isMothlyVIP ? vipRewards : rewards);
    this.uniUpdate();
    this.btnClaim.node.getComponent(ButtonHelperCanGray)!.setInteractable(true);
    AutoGenReportManger.advertReport(SCENE_TYPE.SCENE_TYPE_509, ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_1);
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_1004, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }
  override onBeforeClose(): void {
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.onBeforeClose(); // the scene may go while it is open
  }
  uniUpdate(): void {
    this.cdLabel.text = Formatter.formatTimeStr(services.floatGiftModule.remainTime);
  }

  private showRewards(rewards: readonly UniProp[]): void {
    for (const [i, item] of this.rewardItems.entries()) {
      const reward = rewards[i];
      const isCurrency = reward?.Type === UniPropType.UniPropTypeProperty;
      item.node.active = isCurrency || reward?.Type === UniPropType.UniPropTypeThing;
      if (!reward) continue;
      if (isCurrency) item.setProperty(reward.ID, PROPERTY_LEVEL.POP, reward.Num);
      else if (item.node.active) item.setThing(reward.ID, reward.Num);
      else this.logger.error('the floating gift brings what it can not show:', reward);
    }
  }

  // ---- the claim

  private press(): void {
    const advert = services.adManager.getAdWrapper(AdvertType.AdvertTypeFloatGift);
    pressAdvert(this.btnClaim.node, advert, async (UseDiamonds) => {
      const options = { sceneType: SCENE_TYPE.SCENE_TYPE_509, UseDiamonds };
      if (await advert!.playRewardedAdvertAndClaimAsync(options)) await this.claim();
      else this.logger.warn('the advert brought nothing');
    });
  }
  private async claim(): Promise<void> {
    const gray = this.btnClaim.node.getComponent(ButtonHelperCanGray)!;
    gray.setInteractable(false);
    const reply = await services.floatGiftModule.requestClaimReward();
    if (reply && !isRefused(reply)) {
      this.close();
      give(reply);
    } else if (this.isValid) gray.setInteractable(true);
  }
}

async function give({ AddThings, RewardProperty, CurProperty }: ClaimFloatGiftRewardRsp): Promise<void> {
  const { dataManager, effectLayer, eventMgr } = services;
  dataManager.addGifts(AddThings.flatMap(({ ID, Num }) => Array.from({ length: Num }, () => ({ Id: ID }))));
  const target = effectLayer?.collectNodes.get(E_curView.Estate)?.worldPosition;
  await effectLayer?.playCommonRewardAnimation(RewardProperty, AddThings, CurProperty, target);
  const isNew = !!dataManager.getBoardDataByID(BOARD_ID.MAIN)?.cacheThingDelta.length;
  if (dataManager.curView === E_curView.Merge && isNew) eventMgr.emit(EVT.GIFT_UPDATE, BOARD_ID.MAIN);
}
