import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { MakeUpRewardItem } from '../../wallet/rewards/MakeUpRewardItem.ts';
import { claimMakeupReward } from './claimMakeupReward.ts';

/** how much higher the prize stands with the button below it */
const RAISED = 23;

/** the tracks of the pass */
export enum E_rewardType {
  claimFree = 0,
  claimFst = 1,
  claimSec = 2,
}

/** What a level brings on one track. */
export class MakeUpPassportRewardItem extends BaseComponent {
  static override readonly type = 'MakeUpPassportRewardItem';
  /** over what isn't bought; the free track has none */
  lockPaid: Node | null = null;
  bgNormal!: Node;
  bgSpecial!: Node;
  get!: ButtonFixed;
  /** the tick of what was claimed */
  hook!: Node;
  prizes!: Node;
  rewards1!: MakeUpRewardItem;
  index = -1;
  premium = E_rewardType.claimFree;
  available = false;
  got = false;
  isPaid = false;

  protected onLoad(): void {
    this.get.node.on('click', () => claimMakeupReward({ levels: [this.index], tracks: [this.premium] }));
  }

  getItem(): MakeUpRewardItem {
    return this.rewards1;
  }
  setBg(special: boolean): void {
    this.bgSpecial.active = special;
    this.bgNormal.active = !special;
  }
  setStatus(available: boolean, got: boolean, isPaid = false): void {
    Object.assign(this, { available, got, isPaid });
    this.hook.active = available && got;
    this.get.node.active = available && !got;
    this.prizes.y = this.get.node.active ? RAISED : 0;
    this.get.interactable = true;
    if (this.lockPaid) this.lockPaid.active = !isPaid;
  }
}
