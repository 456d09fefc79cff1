import type { Node } from '../../engine/Node.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** The new producer, with what is better than at the level before. */
export class NewProdThing extends RewardItem {
  static override readonly type = 'ui.NewProdThing';
  countUp!: Node;
  timeDown!: Node;

  setStatus(countUp: boolean, timeDown: boolean): void {
    this.countUp.active = countUp;
    this.timeDown.active = timeDown;
  }
}
