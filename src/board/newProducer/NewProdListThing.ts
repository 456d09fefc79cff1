import type { Node } from '../../engine/Node.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';

export enum NEW_LIST_PROD_STATUS {
  NORMAL,
  /** the level before didn't bring it */
  NEW,
  /** it comes more often than from the level before */
  UP,
}

/** Something that the new producer brings. */
export class NewProdListThing extends RewardItem {
  static override readonly type = 'ui.NewProdListThing';
  newThing!: Node;
  up!: Node;

  setStatus(status: NEW_LIST_PROD_STATUS): void {
    this.newThing.active = status === NEW_LIST_PROD_STATUS.NEW;
    this.up.active = status === NEW_LIST_PROD_STATUS.UP;
  }
}
