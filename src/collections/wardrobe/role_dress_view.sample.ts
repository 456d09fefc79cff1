import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { RoleDressView } from './RoleDressView.ts';
import { sampleSuits } from './sampleSuits.ts';

const sample: Sample = (root) => {
  sampleSuits();
  services.dataManager.property.ktvScore = 120;
  const view = root.getComponent(RoleDressView)!;
  view.onBeforeOpen();
  view.btnDjGiftPack.node.active = true;
};
export default sample;

/** With the panel open, and a suit on trial that isn't owned. */
export const panel: Sample = async (root) => {
  await sample(root);
  root.getComponent(RoleDressView)!.btnDressing.node.emit('click');
};
