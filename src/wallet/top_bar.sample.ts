import { services } from '../core/services.ts';
import type { Sample } from '../devtools/page/Sample.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { PropertyUI } from './PropertyUI.ts';

const show =
  (amount: number, fill: (bar: PropertyUI) => void = () => {}): Sample =>
  (root) => {
    if (!services.moduleManager.ready) services.moduleManager.init();
    const bar = root.findComponent(PropertyUI)!;
    for (let type = PropertyType.Crystal; type < PropertyType.Max; type++)
      services.dataManager.property.setProperty(type, type === PropertyType.Star ? Math.min(2, amount) : amount);
    bar.star_progress.progressEx = 0.6;
    fill(bar);
  };

export default show(64);
export const empty = show(0);
/** long numbers, while power is free */
export const full = show(123456, (bar) => {
  bar.refreshPowerUI(90);
  bar.playCallBackAni(PropertyType.AdvertTicket);
  bar.playCallBackAni(PropertyType.Crystal);
  bar.star_dot.active = bar.crystalDot.node.active = true;
});
