import { RichText } from '../../engine/Label.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { SCROLL_VIEW_HELPER_DIRECTION } from '../scroll/directions.ts';
import { ScrollViewExAutoHide } from '../scroll/ScrollViewExAutoHide.ts';
import { closeButton } from '../widgets/button.ts';
import { colors } from '../widgets/colors.ts';
import { inset, panel, titleLook } from '../widgets/panel.ts';
import { label } from '../widgets/text.ts';
import { CommonNoticePop } from './CommonNoticePop.ts';

const size = [720, 720] as const;
const WIDTH = 580;
const from = (left: number, top: number, bottom = left) => make(Widget, { left, right: left, top, bottom });

export default prefab(() => {
  const closeBtn = closeButton();
  const title = label('', titleLook);
  const look = { fontSize: 30, lineHeight: 42, color: colors.brown, align: 'left', overflow: 'grow' } as const;
  const content = make(RichText, look);
  const lines = node('lines', { size: [WIDTH, 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 14, grows: true, padding: { left: 0, right: 0, top: 24, bottom: 24 } }),
    node('line', { size: [WIDTH, 42] }, [node('text', { size: [WIDTH, 42] }, [content])]),
  ]);
  const view = node('view', {}, [from(8, 8), make(Mask), lines]);
  const scroll = make(ScrollViewExAutoHide, { content: lines, mask: view, dir: SCROLL_VIEW_HELPER_DIRECTION.VERTICAL });
  return node('common_notice', { size }, [
    make(CommonNoticePop, { closeBtn, title, content, scroll }),
    panel({ size, anchor: [0.5, 1], title, closeBtn }, [
      from(0, 0),
      inset('text', {}, [from(40, 84, 44), scroll, view]),
    ]),
  ]);
});
