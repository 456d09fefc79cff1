import { PopupId } from '../../../core/PopupId.ts';
import { PAGE_TYPE } from '../../../report/gen/codes.ts';
import { ActTreasureEntry } from '../ActTreasureEntry.ts';
import { ACT_TREASURE_DAILY_LOTTERY_OPEN } from '../ActTreasureModule.ts';

/** The way from the climb to the lottery. */
export class ActTreasureLotteryEntry extends ActTreasureEntry {
  static override readonly type = 'ui.ActTreasureLotteryEntry';
  protected readonly popup = PopupId.ACT_TREASURE_LOTTERY_POP;
  protected readonly counter = ACT_TREASURE_DAILY_LOTTERY_OPEN;
  protected readonly page = PAGE_TYPE.PAGE_TYPE_1010;
}
