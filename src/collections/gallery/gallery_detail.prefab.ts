import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { numberBar } from '../../ui/widgets/bars.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { GalleryDetailPop } from './GalleryDetailPop.ts';
import clsPf from './gallery_detail_class.prefab.ts';

const size = [770, 1290] as const;
const VIEW = [710, 970] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const title = label('', { fontSize: 44, color: colors.brown, overflow: 'shrink' });
  const item = node('item', { x: -226, y: 500 });
  const progress = numberBar('progress', { x: 116, y: 452, size: [400, 46] });
  const container = node('classes', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 16, grows: true, padding: { left: 0, right: 0, top: 18, bottom: 20 } }),
  ]);
  const scroll = make(ScrollView, { content: container });
  return node('gallery_detail', { size }, [
    make(GalleryDetailPop, { closeBtn, title, item, progress, scroll, container, clsPf }),
    panel({ size, closeBtn }, [
      item,
      progress.node,
      node('title', { x: 116, y: 524, size: [400, 64] }, title),
      inset('things', { y: -120, size: [VIEW[0] + 14, VIEW[1] + 12] }, [
        node('view', { size: VIEW }, [scroll, make(Mask), container]),
      ]),
    ]),
  ]);
});
