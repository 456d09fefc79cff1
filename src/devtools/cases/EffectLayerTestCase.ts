/*
 * Alternates two gold animations between two nodes, three seconds apart, until the component is no
 * longer valid. Both rectangles and the sprite are fetched once before the loop, so a node that
 * moves later does not change the flight.
 */
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { EffectLayer } from '../../wallet/EffectLayer.ts';
import { TestCaseBase } from './TestCaseBase.ts';

/** Gold flies to one place, and is spent at the other. */
export class EffectLayerTestCase extends TestCaseBase {
  static override readonly type = 'test.EffectLayerTestCase';
  effectLayer!: EffectLayer;
  fromNode!: Node;
  toNode!: Node;

  override async onExecute(): Promise<void> {
    const { effectLayer } = this;
    const [fromRect, toRect] = [this.fromNode, this.toNode].map((node) => effectLayer.calcBoundingRect(node));
    const spriteFrame = services.projectConfig.getPropertyTypeInfo(PropertyType.Gold)?.spriteFrame ?? null;
    while (this.isValid) {
      effectLayer.playPropertyCollectAnimation({ fromRect: fromRect!, toRect: toRect!, spriteFrame });
      await this.waitSeconds(3);
      // The component may have gone during the wait; the second wait needs no such line, as the
      // loop's condition follows it.
      if (!this.isValid) return;
      // The rectangles are swapped, so spending starts where collecting ended.
      effectLayer.playPropertyConsumeAnimation({ fromRect: toRect!, toRect: fromRect!, spriteFrame });
      await this.waitSeconds(3);
    }
  }
}
