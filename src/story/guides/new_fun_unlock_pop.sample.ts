/*
 * Samples of the unlock popup for the gallery and the pet gift pack, opened by their type alone.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import { NewFunUnlockPop } from './NewFunUnlockPop.ts';

const show =
  (type: UserGuidesType): Sample =>
  (root) =>
    root.getComponent(NewFunUnlockPop)!.onInit({ type });

export default show(UserGuidesType.GalleryUnlock);
export const pet = show(UserGuidesType.PetGiftPackUnlock);
