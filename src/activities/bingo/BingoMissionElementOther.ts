import { services } from '../../core/services.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { BingoTaskType } from '../../net/schema/enums.ts';
import type { ProgressWithNum } from '../../ui/progress/ProgressWithNum.ts';
import { BingoMissionElementBase } from './BingoMissionElementBase.ts';
import { SHOP } from './BingoTabNode.ts';
import type { BingoMissionElementBaseData } from './missions.ts';

/** A mission that goes by what the player does anyway. */
export class BingoMissionElementOther extends BingoMissionElementBase {
  static override readonly type = 'ui.BingoMissionElementOther';
  progress!: ProgressWithNum;
  icon!: Sprite;
  /** by the kind of mission */
  icons: { readonly [type: number]: FrameName } = {};

  protected _refresh({ cur, got, total, type }: BingoMissionElementBaseData): void {
    this.icon.frame = this.icons[type] ?? null;
    this.progress.set(cur, total);
    this.setState(got ? 'got' : cur >= total ? 'get' : 'goto');
  }
  protected _claim(data: BingoMissionElementBaseData): Promise<unknown> {
    return services.moduleManager.bingoModule.claimMissionOtherReward(data, (reply) => this.showRewards(reply));
  }
  protected override _shown(): void {
    if (this.isValid && this.data.cur >= this.data.total) this.setState('got');
  }
  protected override async _leave(data: BingoMissionElementBaseData): Promise<void> {
    if (data.type === BingoTaskType.BingoTaskTypePay) this.switchTab(SHOP);
    else await super._leave(data);
  }
}
