import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TimeUtil } from '../../core/time/TimeUtil.ts';
import type { Node } from '../../engine/Node.ts';
import { GiftPackStatus } from '../../net/schema/enums.ts';
import { E_TimeType, type TimeDown } from '../../ui/progress/TimeDown.ts';
import type { CoinPackHandler } from '../mall/cells/CoinPackHandler.ts';
import { DailyGiftPackModule } from '../offers/DailyGiftPackModule.ts';
import type { DailyInfoHandler } from '../offers/DailyInfoHandler.ts';

/** the packs of diamonds that fill the places without a daily pack */
const DIAMONDS = [2101, 2103] as const;

/** Two offers beside the power: daily packs, and diamonds where those are bought. */
export class EnergyGoodsInfoHandler extends BaseComponent {
  static override readonly type = 'EnergyGoodsInfoHandler';
  timeDown!: TimeDown;
  /** the countdown's box */
  cd_node!: Node;
  dailyInfo_one!: DailyInfoHandler;
  dailyInfo_two!: DailyInfoHandler;
  coinPack_one!: CoinPackHandler;
  coinPack_two!: CoinPackHandler;

  protected onLoad(): void {
    this.onEvent(EVT.AFTER_BONUS_USER_GIFT_PACK_RSP, this.refresh);
  }
  protected onEnable(): void {
    this.refresh();
  }

  private refresh(): void {
    const packs = DailyGiftPackModule.getValidPackList().filter(({ status }) => status !== GiftPackStatus.Bought);
    // the cheapest and the dearest that are left
    const shown = packs.length > 1 ? [packs[0]!, packs.at(-1)!] : packs;
    for (const [i, cell] of [this.dailyInfo_one, this.dailyInfo_two].entries()) {
      cell.node.active = !!shown[i];
      if (shown[i]) cell.initDailyInfo(shown[i]);
    }
    this.cd_node.active = shown.length > 0;
    if (shown[0]) this.timeDown.initTime(TimeUtil.calcCDSec(shown[0].expire), 1, null, E_TimeType.formatTime_day);
    this.showDiamonds(this.coinPack_one, shown.length < 2 ? DIAMONDS[0] : 0);
    this.showDiamonds(this.coinPack_two, shown.length < 1 ? DIAMONDS[1] : 0);
  }
  private showDiamonds(cell: CoinPackHandler, id: number): void {
    const pack = services.storeModule.buyCoinPacks.find((pack) => pack.id === id);
    cell.node.active = !!pack?.giftPack;
    if (pack?.giftPack) cell.init(pack);
  }

  whenTick(seconds: number): void {
    if (seconds === 0) services.gameManager?.bonusModule.renew();
  }
}
