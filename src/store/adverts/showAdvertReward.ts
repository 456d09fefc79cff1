import { findThingAttr } from '../../board/questions/kinds.ts';
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Point } from '../../engine/math.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import type { ClaimAdvertAwardsRsp, PropertyItem } from '../../net/schema/gen/gamesrv.ts';
import type { EffectLayer } from '../../wallet/EffectLayer.ts';
import { takeLists } from '../../wallet/taking.ts';

const ORIGIN = { x: 0, y: 0 };
/** seconds until the cards of new things come */
const SHOW = 1;

/** Lets what an advert brought fly to where it belongs; it is the player's already. */
export async function showAdvertReward(reply: ClaimAdvertAwardsRsp, from: Point = ORIGIN): Promise<void> {
  const { effectLayer, eventMgr } = services;
  const things = reply.RewardsThings.map((ID) => ({ ID, Num: 1 }));
  const taken = takeLists({ AddThings: things }, true);
  for (const item of reply.RewardsProperty) if (item.Num > 0) showCurrency(item, from, effectLayer);
  const flying = effectLayer ? things.map(({ ID }) => showThing(ID, from, effectLayer)) : [];
  await TCContext.waitSeconds(SHOW);
  for (const thing of flying) if (thing.isValid) thing.destroy();
  taken.showGifts(false);
  eventMgr.emit(EVT.GIFT_UPDATE, BOARD_ID.MAIN);
}

async function showCurrency({ Type, Num }: PropertyItem, from: Point, layer: EffectLayer | undefined): Promise<void> {
  const { projectConfig, propertyUI } = services;
  const toRect = layer?.getPropertyUIViewBoundRectByProperty(Type);
  const spriteFrame = projectConfig.getPropertyTypeInfo(Type)?.spriteFrame ?? null;
  if (toRect) layer?.playPropertyCollectAnimation2({ num: Num, from, toRect, spriteFrame });
  await TCContext.waitSeconds(SHOW);
  propertyUI?.playCallBackAni(Type);
}

function showThing(id: number, from: Point, layer: EffectLayer): Node {
  const target = layer.thingsTarget;
  const thing = layer.node.add(node('thing', { size: [120, 120] }, [make(Sprite, { frame: thingRewardPicture(id) })]));
  layer.playThingCollectAnimation(thing, from, target.worldPosition, 0, () => {
    target.getComponent(Animation)?.play('ui_btn_hit_react');
    playSound(AudioName.NORMAL_COLLECT);
  });
  return thing;
}

/** The picture of a thing as a reward. */
export function thingRewardPicture(thingId: number): FrameName | null {
  const kind = findThingAttr(thingId);
  return (kind && pictureAt(`textures/reward/${kind.category}-${kind.level}/spriteFrame`)) ?? null;
}
