import { services } from '../../core/services.ts';
import type { Point } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';
import type { Picture } from '../../engine/Sprite.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { takenFrom } from '../../wallet/taking.ts';

// Rewards of the hunt are the player's before they fly. Places are the world's.

/** Where one of the hunt's own counters takes what flies there, and how that looks. */
export type CollectInfo = readonly [target: Node | null, icon: Picture | null];

/** Sends tickets, order coins or points to where they are counted. */
export function flyActProp({ Num }: UniProp, from: Point, [target, icon]: CollectInfo, landed?: () => void): void {
  const { effectLayer } = services;
  if (!effectLayer || !target || !icon) return;
  effectLayer.playPropertyCollectAnimation2({
    num: Num,
    from: effectLayer.node.toLocal(from),
    toRect: effectLayer.calcBoundingRect(target),
    spriteFrame: icon,
    onReact: landed,
  });
}

/** Shows anything else of a reward: a box with what is in it, or an icon on its way. */
export function flyReward(reward: UniProp, from: Point, all: readonly UniProp[], landed?: () => void): void {
  const { effectLayer } = services;
  if (!effectLayer) return;
  if (reward.Type === UniPropType.UniPropTypeBox) {
    const isInside = ({ ParentMark }: UniProp) => !!reward.Mark && ParentMark === reward.Mark;
    effectLayer.playCommonReward(takenFrom(all, (prop) => prop === reward || isInside(prop)));
    return;
  }
  effectLayer.playPropsCollectAnimation({
    uniProps: [reward],
    from: effectLayer.node.toLocal(from),
    onReact: landed,
    thingCollectPos: effectLayer.thingsTarget.worldPosition,
  });
}
