/*
 * Shows one side of a pass row and sends its claim when the button is pressed. The row writes
 * index and premium here before setStatus, which picks between button, tick and neither. The click
 * handler reads index and premium when pressed, so the same object can be given another level
 * without a new listener.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { claimPassReward } from './claimPassReward.ts';

/** how much higher the prizes stand with the button below them */
const RAISED = 34;

/** What one side of a row brings. */
export class PassportRewardItem extends BaseComponent {
  static override readonly type = 'ui.PassportRewardItem';
  get!: ButtonFixed;
  /** the tick of what was claimed */
  hook!: Node;
  prizes!: Node;
  rewards1!: RewardItem;
  rewards2: RewardItem | null = null;
  /** the row */
  index = -1;
  premium = false;
  private isAvailable = false;
  private hasGot = false;

  get available(): boolean {
    return this.isAvailable;
  }
  get got(): boolean {
    return this.hasGot;
  }

  protected onLoad(): void {
    this.get.node.on('click', () =>
      claimPassReward({ IsClaimAll: false, IsPaidReward: this.premium, Level: this.index }),
    );
  }

  /**
   * Gives null for a slot this side doesn't have, as for slot 1 where rewards2 is null.
   */
  getItem(slot: number): RewardItem | null {
    return [this.rewards1, this.rewards2][slot] ?? null;
  }
  setStatus(available: boolean, got: boolean): void {
    this.isAvailable = available;
    this.hasGot = got;
    // A side that isn't available shows neither tick nor button, even when got is true.
    this.hook.active = available && got;
    this.get.node.active = available && !got;
    this.prizes.y = this.get.node.active ? RAISED : 0;
    this.get.interactable = true;
  }
}
