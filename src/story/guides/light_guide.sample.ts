/*
 * Samples of the light guide popup, one for each type in its prefab's table; they hand over the
 * type alone and no steps of their own.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import { LightGuidePop } from './LightGuidePop.ts';

const show =
  (type: UserGuidesType): Sample =>
  (root) =>
    root.getComponent(LightGuidePop)!.onInit({ param: { type } });

export default show(UserGuidesType.SilkbagGuides);
export const pig = show(UserGuidesType.FirstGetPiggybank);
export const bubble = show(UserGuidesType.FirstGetBubble);
export const gallery = show(UserGuidesType.GalleryGuides);
