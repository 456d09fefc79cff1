import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { OnceBonus } from './OnceBonus.ts';
import { samplePacks } from './samplePacks.ts';

const sample: Sample = (root) => {
  const popup = root.getComponent(OnceBonus)!;
  popup._getPack = () => samplePacks().once;
  popup.onBeforeOpen();
  popup.whenTick(172_745);
  services.dataManager.onceBonus = false;
};
export default sample;
