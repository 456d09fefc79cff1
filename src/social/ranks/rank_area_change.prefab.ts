/*
 * Builds the popup in which a player picks his region: a scrolling grid of toggles with a confirm
 * button below. The grid starts without regions; RankAreaChangePop gets areaButtonPrefab and the
 * scroll view, whose content takes the buttons as children. The ToggleGroup sits on that same
 * content, beside the Layout that arranges them.
 */
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { Toggle, ToggleGroup } from '../../engine/ui/Toggle.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { RankAreaChangePop } from './RankAreaChangePop.ts';

const size = [700, 1130] as const;
const VIEW = [618, 850] as const;
/**
 * Three buttons of 194, two gaps of 12 and a padding of 6 at either side make 618, the whole width
 * of VIEW. Change one of these numbers and the others have to follow.
 */
const BUTTON = [194, 100] as const;

/** A region that one can choose. */
const areaButtonPrefab = prefab(() => {
  // Builds a new node at each call, as both faces of the button need a caption of their own.
  const name = (color: number, outline?: number) =>
    node('name', { y: 2, size: [BUTTON[0] - 36, 48] }, [
      label('', { fontSize: 30, color, overflow: 'shrink', ...(outline && { outline }) }),
    ]);
  // The green face has the full size of the button and comes last in it, so it covers the plain
  // face together with its brown caption.
  const mark = node('on', { size: BUTTON }, [sliced('ui/button_green'), name(colors.white, 0x2c6d14)]);
  return node('region', { size: BUTTON }, [
    make(Toggle, { mark, pressedScale: 0.95 }),
    sliced('ui/cell'),
    name(colors.brown),
    mark,
  ]);
});

export default prefab(() => {
  const closeBtn = closeButton();
  // The upper edge lies at 850 / 2 = 425, the top of the view. The height starts at 0 and is left
  // to the Layout, which grows it downwards from there.
  const content = node('content', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(ToggleGroup),
    make(Layout, { kind: 'row', perRow: 3, gap: 12, grows: true, padding: { left: 6, right: 6, top: 10, bottom: 10 } }),
  ]);
  const contentScrollView = make(ScrollView, { content });
  const confirmBtn = button('confirm', { y: -472, color: 'green', size: [340, 112] }, [
    text(i18nKeys.COMMON_CONFIRM, captionLook('green', 42)),
  ]);
  return node('rank_area_change', { size }, [
    make(RankAreaChangePop, { closeBtn, areaButtonPrefab, contentScrollView, confirmBtn }),
    panel({ size, title: text(i18nKeys.RANK_TITLE, titleLook), closeBtn }, [
      inset('regions', { y: 40, size: [VIEW[0] + 16, VIEW[1] + 12] }, [
        contentScrollView,
        node('view', { size: VIEW }, [make(Mask), content]),
      ]),
      confirmBtn.node,
    ]),
  ]);
});
