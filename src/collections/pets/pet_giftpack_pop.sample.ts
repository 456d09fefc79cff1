/*
 * Prepares the sample pets first, because onInit reads the offer that they bring.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { PetGiftPackPop } from './PetGiftPackPop.ts';
import { samplePets } from './samplePets.ts';

const sample: Sample = (root) => {
  samplePets();
  root.getComponent(PetGiftPackPop)!.onInit();
};
export default sample;
