import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { GalleryPop } from './GalleryPop.ts';
import { sampleGallery } from './sampleGallery.ts';

const sample: Sample = (root) => {
  sampleGallery().checked = 187;
  const popup = root.getComponent(GalleryPop)!;
  popup.afterLoaded();
  popup.onInit();
  services.eventMgr.emit(EVT.AFTER_GALLERY_STATUS);
};
export default sample;
