import '../../engine/frames/activities.gen.ts';
import '../../engine/frames/store.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { countDown, numberBar } from '../../ui/widgets/bars.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { AdActivePop } from './AdActivePop.ts';
import { AdActiveRewardItem } from './AdActiveRewardItem.ts';
import AdItem from './ad_active_element.prefab.ts';

const size = [760, 1216] as const;
const HEAD = [704, 356] as const;
const VIEW = [692, 640] as const;
const STEPS = 3;
const tipLook = { fontSize: 27, color: colors.soft, overflow: 'shrink' } as const;

/** A reward with the number of adverts that it takes. */
function step(i: number) {
  const icon = make(Sprite);
  const count = label('', { fontSize: 34, outline: colors.brown });
  const num = label('', { fontSize: 28, color: colors.white });
  const getBtn = button(
    'get',
    { color: 'green', y: -50, size: [150, 72] },
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 28)),
  );
  const ok = node('ok', { x: 50, y: 46, size: [62, 62] }, [picture('ui/check')]);
  const lock = node('lock', { x: 50, y: 50, size: [40, 44] }, [picture('ui/padlock')]);
  const dot = redDot({ x: 58, y: 58 });
  const made = make(AdActiveRewardItem, { icon, count, num, getBtn, ok, lock, dot });
  node('step', { x: (i - (STEPS - 1) / 2) * 210, y: 24, size: [140, 140] }, [
    made,
    sliced('ui/cell'),
    node('icon', { y: 14, size: [84, 84] }, [icon]),
    node('count', { y: -42 }, count),
    node('num', { y: 92, size: [92, 42] }, [sliced('ui/pill'), node('number', { x: 14 }, num)]),
    node('video', { x: -20, y: 92, size: [34, 34] }, [picture('icon/video')]),
    ok,
    lock,
    getBtn.node,
    dot,
  ]);
  return made;
}

export default prefab(() => {
  const closeBtn = closeButton();
  const awardItems = Array.from({ length: STEPS }, (_, i) => step(i));
  const progress = numberBar('progress', { y: -102, size: [560, 44] });
  const time = countDown('time', { x: -220, y: -550 });
  const content = node('rows', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 10, grows: true, padding: { left: 0, right: 0, top: 14, bottom: 18 } }),
  ]);
  const awardContent = node('awards', { y: 322, size: HEAD }, [
    make(Mask),
    node('scenery', { size: [HEAD[0], HEAD[0] * 0.6] }, [picture('activity/adverts-far')]),
    ...awardItems.map((item) => item.node),
    progress.node,
  ]);
  return node('ad_active', { size }, [
    make(AdActivePop, { closeBtn, awardItems, progress, AdItem, time, content, awardContent }),
    panel({ size, title: text(i18nKeys.AD_ACTIVE_POP_TITLE, titleLook), closeBtn }, [
      node('tips', { y: 520, size: [620, 36] }, text(i18nKeys.AD_ACTIVE_TIPS, tipLook)),
      awardContent,
      time.node,
      node('time_tip', { x: 90, y: -550, size: [360, 36] }, text(i18nKeys.AD_ACTIVE_TIME_TIP, tipLook)),
      inset('adverts', { y: -184, size: [VIEW[0] + 16, VIEW[1] + 8] }, [
        make(ScrollView, { content }),
        node('view', { size: VIEW }, [make(Mask), content]),
      ]),
    ]),
  ]);
});
