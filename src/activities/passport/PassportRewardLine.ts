/*
 * Fills a row of the pass with its level number, its rewards and their claim state. setFreeReward
 * and setPaidReward draw the cells and store which level a click will claim, then go through the
 * update methods, which can also be called alone when nothing but the state has changed. Whether
 * the pass is paid is read from passportManager at each call, so a purchase shows after the next
 * setLevel and updatePaidReward.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/config.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import type { PassportRewardItem } from './PassportRewardItem.ts';

/**
 * Clears first, so a missing reward, or one of another type than these two, leaves the cell empty
 * instead of showing the previous level's prize.
 */
function draw(cell: RewardItem, reward: UniProp | undefined): void {
  cell.clear();
  if (reward?.Type === UniPropType.UniPropTypeProperty) cell.setProperty(reward.ID, PROPERTY_LEVEL.POP, reward.Num);
  if (reward?.Type === UniPropType.UniPropTypeThing) cell.setThing(reward.ID, reward.Num);
}

/** A level of the season pass: its free reward, and what it brings besides to those who have the pass. */
export class PassportRewardLine extends BaseComponent {
  static override readonly type = 'ui.PassportRewardLine';
  free!: PassportRewardItem;
  paid!: PassportRewardItem;
  lockPaid!: Node;
  level!: Label;
  /** behind a level that is reached, and behind one that isn't */
  openBg!: Node;
  closeBg!: Node;
  /** in place of the first one's number */
  baseLevel!: Node;
  content!: Node;

  setLevel(level: number, reached: boolean): void {
    this.openBg.active = reached;
    this.closeBg.active = !reached;
    this.level.text = `${level}`;
    this.level.node.active = level !== 0;
    this.baseLevel.active = level === 0;
    this.lockPaid.active = !services.passportManager.paid;
  }

  setFreeReward(reward: UniProp | undefined, index: number, reached: boolean, got: boolean): void {
    draw(this.free.getItem(0)!, reward);
    Object.assign(this.free, { index, premium: false });
    this.updateFreeReward(reached, got);
  }
  updateFreeReward(reached: boolean, got: boolean): void {
    this.free.setStatus(reached, got);
  }

  setPaidReward(rewards: readonly UniProp[], index: number, reached: boolean, got: boolean): void {
    // Both slots are visited even when there is one reward, so that a second cell left over from
    // another level gets hidden.
    for (const slot of [0, 1]) {
      const cell = this.paid.getItem(slot);
      if (!cell) this.logger.error('paid node not exist, index=', slot);
      else {
        draw(cell, rewards[slot]);
        cell.showBg(true);
        cell.node.active = !!rewards[slot];
      }
    }
    Object.assign(this.paid, { index, premium: true });
    this.updatePaidReward(reached, got);
  }
  updatePaidReward(reached: boolean, got: boolean): void {
    // A reached level isn't enough here: without the pass, setStatus gets false and hides both
    // button and tick.
    this.paid.setStatus(reached && services.passportManager.paid, got);
  }
}
