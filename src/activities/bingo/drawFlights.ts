import { Feature } from '../../core/async/Feature.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { takeAhead } from '../../wallet/taking.ts';

const { UniPropTypeProperty, UniPropTypeThing } = UniPropType;

/**
 * Gives the player all that a draw brought. Its counters and gift cards wait for the icons that fly, or for the end of the
 * show.
 */
export function takeDraw(totals: readonly UniProp[], ...rewards: (readonly UniProp[])[]) {
  const showTaken = takeAhead(totals, ...rewards);
  const flights: Promise<void>[] = [];
  return {
    /** Currencies and things fly to where they are counted; all else has a show of its own. */
    fly(from: Node, reward: UniProp | undefined): void {
      const { effectLayer } = services;
      if (!effectLayer || !reward || ![UniPropTypeProperty, UniPropTypeThing].includes(reward.Type)) return;
      const landed = new Feature();
      effectLayer.playPropsCollectAnimation({
        uniProps: [reward],
        from: effectLayer.node.toLocal(from.worldPosition),
        thingCollectPos: effectLayer.thingsTarget.worldPosition,
        onReact() {
          if (reward.Type === UniPropTypeProperty) services.propertyUI?.playCallBackAni(reward.ID);
          landed.resolve();
        },
      });
      flights.push(landed.promise);
    },
    async end(): Promise<void> {
      await Promise.all(flights);
      showTaken();
    },
  };
}
