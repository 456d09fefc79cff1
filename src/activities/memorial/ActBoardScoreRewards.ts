/*
 * Fills a fixed row of reward cells and hides those left over, so two props in three cells leave
 * the third hidden; props beyond the cells are dropped after a warning.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** What one level of the score brings. */
export class ActBoardScoreRewards extends BaseComponent {
  /**
   * Typed as string, since a subclass overrides it with another literal.
   */
  static override readonly type: string = 'ui.ActBoardScoreRewards';
  rewards!: readonly RewardItem[];

  set(props: readonly UniProp[]): void {
    if (props.length > this.rewards.length) this.logger.warn('props length over 3!');
    for (const [i, cell] of this.rewards.entries()) {
      cell.node.active = i < props.length;
      if (props[i]) cell.setUniProp(props[i]);
    }
  }
}
