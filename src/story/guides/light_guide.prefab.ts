/*
 * Builds the popup that explains a feature page by page, each page a picture with a text below it.
 * The table of guides is put together once, when the module loads, while the nodes are made inside
 * the prefab's function. The component is handed the same picture, label and button that are
 * placed in the panel, so whatever it changes in them shows there.
 */
import '../../engine/frames/guides.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { bodyLook, inset, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { type LightGuideParam, LightGuidePop } from './LightGuidePop.ts';

/**
 * Pairs of text and picture become steps in the order given: the silk bag's two pairs make two
 * pages, the others have one.
 */
const guide = (type: UserGuidesType, ...pages: (readonly [TextKey, FrameName])[]): LightGuideParam => ({
  type,
  steps: pages.map(([descTextI18NKey, sf]) => ({ descTextI18NKey, sf })),
});
const params = [
  guide(
    UserGuidesType.SilkbagGuides,
    [i18nKeys.LIGHT_GUIDE_GUIDE_STEP_00, 'guide/silk_1'],
    [i18nKeys.LIGHT_GUIDE_GUIDE_STEP_01, 'guide/silk_2'],
  ),
  guide(UserGuidesType.FirstGetPiggybank, [i18nKeys.LIGHT_GUIDE_GUIDE_STEP_10, 'guide/pig']),
  guide(UserGuidesType.FirstGetBubble, [i18nKeys.LIGHT_GUIDE_GUIDE_STEP_30, 'guide/bubble']),
  guide(UserGuidesType.GalleryGuides, [i18nKeys.LIGHT_GUIDE_GUIDE_STEP_40, 'guide/gallery']),
];

export default prefab(() => {
  const sp = picture('guide/silk_1');
  // The wrap of 540 is the width of the text node below, so the two change together.
  const desc = label('', { ...bodyLook, fontSize: 32, wrap: 540, overflow: 'shrink' });
  const realClose = button(
    'next',
    { color: 'green', size: [300, 108], y: -278 },
    text(i18nKeys.COMMON_CONFIRM, captionLook('green', 42)),
  );
  return node('light_guide', {}, [
    make(LightGuidePop, { realClose, params, sp, desc }),
    panel({ size: [640, 760], title: text(i18nKeys.LIGHT_GUIDE_TITLE, titleLook) }, [
      inset('picture', { y: 140, size: [560, 330] }, [node('frame', { size: [480, 280] }, [sp])]),
      node('text', { y: -124, size: [540, 164] }, desc),
      realClose.node,
    ]),
  ]);
});
