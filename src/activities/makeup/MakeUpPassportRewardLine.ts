/*
 * Lays out one level as three cells, in the order free, first paid, second paid. setRewards fills
 * the cells and ends in updateRewards, which can later be called alone to change the status
 * without touching the prizes. Whether a track is bought is read from the module on each call and
 * not passed in.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { E_rewardType, MakeUpPassportRewardItem } from './MakeUpPassportRewardItem.ts';

/**
 * A first reward of one of these types gives its cell the special background.
 */
const SPECIAL = [UniPropType.UniPropAvatarFrame, UniPropType.UniPropDressSuit];

/** A level of the makeup pass, with what it brings on the free track and on the two that are bought. */
export class MakeUpPassportRewardLine extends BaseComponent {
  static override readonly type = 'MakeUpPassportRewardLine';
  free!: MakeUpPassportRewardItem;
  paid_fst!: MakeUpPassportRewardItem;
  paid_sec!: MakeUpPassportRewardItem;
  level!: Label;
  openBg!: Node;
  closeBg!: Node;
  /** in place of the first one's number */
  baseLevel!: Node;

  private get items() {
    return [this.free, this.paid_fst, this.paid_sec];
  }
  setLevel(level: number, reached: boolean): void {
    this.openBg.active = reached;
    this.closeBg.active = !reached;
    this.level.text = `${level}`;
    this.level.node.active = level !== 0;
    this.baseLevel.active = level === 0;
  }
  /** @param claimed for each track whether it was claimed */
  setRewards(rewards: readonly (readonly UniProp[])[], index: number, reached: boolean, claimed: readonly boolean[]) {
    for (const [track, item] of this.items.entries()) {
      // Just the first reward is drawn, though a track may bring more.
      const [first] = rewards[track]!;
      const cell = item.getItem();
      // The item's claim button sends these two values, so they must match the level and track
      // drawn here.
      Object.assign(item, { index, premium: track as E_rewardType });
      item.setBg(SPECIAL.includes(first?.Type ?? 0));
      cell.node.active = !!first;
      cell.clear();
      // The flag is true only for a single reward of amount 1; an amount of 5, or two rewards,
      // makes it false.
      if (first) cell.setUniProp(first, rewards[track]!.length === 1 && first.Num === 1);
    }
    this.updateRewards(reached, claimed);
  }
  updateRewards(reached: boolean, claimed: readonly boolean[]): void {
    const { isPassPaid_fst, isPassPaid_sec } = services.moduleManager.actMakeupBoardModule;
    const open = [true, isPassPaid_fst, isPassPaid_sec];
    // On a reached level whose track isn't bought, available is false, so neither the tick nor the
    // button shows, but the lock does.
    for (const [track, item] of this.items.entries())
      item.setStatus(reached && open[track]!, claimed[track]!, open[track]);
  }
}
