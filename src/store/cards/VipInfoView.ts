import { DialogType } from '../../net/schema/configEnums.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';

/** The week card and the month card side by side. */
export class VipInfoView extends BasePop {
  static override readonly type = 'pop.VipPop';
  override _dType = DialogType.DG_VIP;
}
