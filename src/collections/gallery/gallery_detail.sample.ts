import type { Sample } from '../../devtools/page/Sample.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { GalleryDetailPop } from './GalleryDetailPop.ts';
import { GalleryThingClassLine } from './GalleryThingClassLine.ts';
import linePf from './gallery_thing_class_line.prefab.ts';
import { sampleGallery } from './sampleGallery.ts';

const sample: Sample = (root) => {
  const group = sampleGallery().getGroup(BOARD_ID.MAIN)[2]!;
  const [tile] = linePf.build().getComponent(GalleryThingClassLine)!.thingClasses;
  tile!.setGroup(group);
  root.getComponent(GalleryDetailPop)!.onInit({ param: { group, icon: tile!.detail.node.clone() } });
};
export default sample;
