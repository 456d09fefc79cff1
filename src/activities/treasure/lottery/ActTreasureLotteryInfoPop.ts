import { services } from '../../../core/services.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Prefab } from '../../../engine/prefab.ts';
import { ActTreasureLotteryTag } from '../../../net/schema/enums.ts';
import { BasePop } from '../../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../../ui/popups/PopupOpenOptions.ts';
import { showPrizes } from './showPrizes.ts';

/** What the lottery draws from, and how likely its better prizes are. */
export class ActTreasureLotteryInfoPop extends BasePop {
  static override readonly type = 'game.ActTreasureLotteryInfoPop';
  lbRareProbability!: Label;
  lbBestProbability!: Label;
  itemPrefab!: Prefab;
  boxContent!: Node;

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    showPrizes(this.boxContent, this.itemPrefab);
    const { lotteryProbability } = services.moduleManager.actTreasureModule;
    const percent = (tag: ActTreasureLotteryTag) => ((lotteryProbability.get(tag) ?? 0) / 100).toFixed(2);
    this.lbRareProbability.text = percent(ActTreasureLotteryTag.ActTreasureLotteryTagRare);
    this.lbBestProbability.text = percent(ActTreasureLotteryTag.ActTreasureLotteryTagBest);
  }
}
