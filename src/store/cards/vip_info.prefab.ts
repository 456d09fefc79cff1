import { make, node, prefab } from '../../engine/prefab.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { panel, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { COLUMN, vipColumn } from './columnParts.ts';
import { VIP_TYPE } from './VipInfo.ts';
import { VipInfoView } from './VipInfoView.ts';

const size = [770, 856] as const;
const x = COLUMN[0] / 2 + 7;

export default prefab(() => {
  const closeBtn = closeButton();
  return node('vip_info', { size }, [
    make(VipInfoView, { closeBtn }),
    panel({ size, title: label(textOf(['特权卡', 'VIP Cards']), titleLook), closeBtn }, [
      vipColumn(VIP_TYPE.DAYS_7, { x: -x, y: -26 }),
      vipColumn(VIP_TYPE.DAYS_30, { x, y: -26 }),
    ]),
  ]);
});
