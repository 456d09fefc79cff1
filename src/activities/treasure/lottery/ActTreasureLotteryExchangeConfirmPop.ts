import { AudioName } from '../../../core/audio/AudioName.ts';
import { playSound } from '../../../core/audio/playSound.ts';
import { services } from '../../../core/services.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import { PropertyType } from '../../../net/schema/enums.ts';
import { BasePop } from '../../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../../ui/popups/PopupOpenOptions.ts';

/** Asks whether diamonds may pay for missing tickets; leaves `true` when they may, and there are enough. */
export class ActTreasureLotteryExchangeConfirmPop extends BasePop {
  static override readonly type = 'game.ActTreasureLotteryExchangeConfirmPop';
  lbCurDiamond!: Label;
  lbCurLotteryNum!: Label;
  lbUseDiamondNum!: Label;
  lbExchangeLotteryNum!: Label;
  lbLackLotteryNum!: Label;
  lbConfirm!: Button;
  private cost = 0;

  protected override onLoad(): void {
    super.onLoad();
    this.lbConfirm.node.on('click', this.confirm, this);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.resultData = false;
    const { lotteryDiamond, myLottery } = services.moduleManager.actTreasureModule;
    const { num = 0 } = (data?.param as { num: number } | undefined) ?? {};
    const lack = num - myLottery;
    this.cost = lack * lotteryDiamond;
    this.lbLackLotteryNum.text = this.lbExchangeLotteryNum.text = String(lack);
    this.lbCurLotteryNum.text = String(myLottery);
    this.lbUseDiamondNum.text = String(this.cost);
    this.lbCurDiamond.text = String(services.dataManager.property.diamond);
  }
  private confirm(): void {
    playSound(AudioName.BUTTON_CLICK);
    if (!services.storeModule.hasEnough(PropertyType.Diamond, this.cost)) return;
    this.resultData = true;
    this.close();
  }
}
