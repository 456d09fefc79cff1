import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { SwitcherHost } from '../../ui/buttons/SwitcherHost.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { dress } from './twoLooks.ts';

const sameProp = (a: UniProp | undefined, b: UniProp) => a?.Type === b.Type && a.Num === b.Num && a.ID === b.ID;

/** Shows a reward unless the cell shows it already. */
export function showReward(item: RewardItem, shown: UniProp | undefined, reward: UniProp): void {
  if (!sameProp(shown, reward)) item.setUniProp(reward);
}

/** One cell of the bingo card: its back, or the reward that was under it. */
export class BingoLotteryGrid extends BaseComponent {
  static override readonly type = 'bingo.BingoLotteryGrid';
  rewardItem!: RewardItem;
  highlight!: Node;
  /** "open" and "close" turn it over, "opened" and "closed" are how it lies then */
  anim!: Animation;
  host!: SwitcherHost;
  id = 0;
  reward: UniProp | undefined;

  protected onLoad(): void {
    dress(this.host);
    this.highlight.active = false;
    this.lie(!!this.reward);
  }

  setData(reward: UniProp | undefined): void {
    this.anim.reset();
    if (reward) showReward(this.rewardItem, this.reward, reward);
    this.reward = reward;
    this.lie(!!reward);
  }
  /** Shows what a ticket has just opened. */
  setReward(reward: UniProp): void {
    showReward(this.rewardItem, this.reward, reward);
    this.reward = reward;
    this.lie(true);
  }

  playOpenAni(isOpen = false): Promise<void> {
    return this.turn(isOpen ? 'opened' : 'open');
  }
  playCloseAni(isClosed = false): Promise<void> {
    return this.turn(isClosed ? 'closed' : 'close');
  }
  private async turn(clip: string): Promise<void> {
    this.anim.reset();
    for (const part of this.node.find('content')!.children) part.active = true;
    await this.anim.playAsync(clip);
  }
  private lie(isOpen: boolean): void {
    const part = (name: string) => this.node.find(`content/${name}`)!;
    part('bg').active = part('reward_item').active = isOpen;
    part('kabei').active = !isOpen;
    part('fanpaiguang').opacity = 0;
    part('star_sankai').active = false;
  }
}
