import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { services } from '../../core/services.ts';
import type { Rect } from '../../engine/math.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { PropertyItem } from '../../net/schema/gen/gamesrv.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import type { UserEstateUnitSkinInfo } from '../data/UserEstateUnitSkinInfo.ts';
import type { EstateViewCtrl } from '../view/EstateViewCtrl.ts';
import { fetchPlayer } from './fetchPlayer.ts';
import { land } from './land.ts';
import { wear } from './wear.ts';

/** currencies fly in this order */
const RewardOrder = [
  PropertyType.Gold,
  PropertyType.Diamond,
  PropertyType.Crystal,
  PropertyType.Power,
  PropertyType.Star,
];
const RewardCompare = (a: PropertyItem, b: PropertyItem): number =>
  RewardOrder.indexOf(a.Type) - RewardOrder.indexOf(b.Type);

const MOST_ICONS = 10;
/** the stars begin to count while the last icons still fly */
const STARS_AFTER = 2;

/** Buys the next level of a skin, wears it and pays for it. */
export async function upgrade(view: EstateViewCtrl, skin: UserEstateUnitSkinInfo): Promise<void> {
  const { dataManager, effectLayer, estateManager, gm, networkManager, propertyUI } = services;
  gm.blockInput(true);
  view.removeButtons();
  let rewards: readonly PropertyItem[] | null = null;
  try {
    const unit = view.estateLoader.loadedStageView?.getUnitById(skin.unit.unitId);
    const stars = dataManager.property.star;
    unit?.preload(skin.skinId, skin.curLevel + 1);
    const reply = await tellWhenSlow(estateManager.requestUpdateUnitSkin(skin));
    if (!reply.Success) return;
    rewards = reply.Reward;
    for (const { Type } of rewards) propertyUI?.awaitIcons(Type);
    dataManager.changePropertyItem(reply.CurProperty); // now, since newer totals may come during the show
    view.uiCtrl?.hideDecorateSelectPanel();
    wear(skin);
    if (!unit) return;
    await tellWhenSlow(unit.preload(skin.skinId, skin.curLevel));
    if (!(await fetchPlayer())) {
      unit.syncWithData(); // he finds it when he is back
      return;
    }
    await view.cameraFocusToUnit(unit.id, true);
    await land(unit);
    const place = unit.parts[0]?.node;
    if (rewards.length && place && effectLayer) {
      playCollectPropertyAnimation(effectLayer.calcBoundingRectCrossCamera(place), rewards);
      await view.waitSeconds(STARS_AFTER);
    }
    await propertyUI?.starProgress(stars);
    unit.clearLoadedElements();
  } finally {
    for (const { Type } of rewards ?? []) propertyUI?.stopAwaiting(Type);
    // the price was taken from the wallet before the server was asked
    if (!rewards) networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
    gm.blockInput(false);
    view.refreshMarkers();
  }
}

/** Rewards fly from a place to the top bar. */
function playCollectPropertyAnimation(from: Rect, rewards: readonly PropertyItem[]): void {
  const { effectLayer, projectConfig, propertyUI } = services;
  if (!effectLayer) return;
  const fromRect = effectLayer.limitedRect(from, 200, 40);
  for (const { Type, Num } of rewards.toSorted(RewardCompare)) {
    const toRect = effectLayer.calcBoundingRect(propertyUI?.getPropertyIcon(Type));
    if (Num <= 0 || !toRect) continue;
    const spriteFrame = projectConfig.getPropertyTypeInfo(Type)?.spriteFrame ?? null;
    const num = Math.min(MOST_ICONS, Num);
    const applyDataChange = () => propertyUI?.playCallBackAni(Type);
    effectLayer.playPropertyCollectAnimation({ fromRect, toRect, num, spriteFrame, applyDataChange });
  }
  playSound(AudioName.BUILD_REWARD_FLY);
}
