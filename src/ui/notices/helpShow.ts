import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import { closeButton } from '../widgets/button.ts';
import { inset, panel, titleLook } from '../widgets/panel.ts';
import { text } from '../widgets/text.ts';
import { CommonSpineShowPop } from './CommonSpineShowPop.ts';

const size = [720, 900] as const;

/** Shows help animations, each with a clip named "animation". */
export function helpShow(helps: Readonly<Record<string, SkeletonData>>) {
  const closeBtn = closeButton();
  const spineConfigs = Object.entries(helps).map(([spineName, data]) => {
    const spine = make(Skeleton, { data });
    node(spineName, {}, [spine]);
    return { spineName, spine };
  });
  return node('common_spine_show', { size }, [
    make(CommonSpineShowPop, { closeBtn, spineConfigs }),
    panel({ size, title: text(i18nKeys.SETTING_HELP, titleLook), closeBtn }, [
      inset(
        'stage',
        { y: -20, size: [640, 770] },
        spineConfigs.map(({ spine }) => spine.node),
      ),
    ]),
  ]);
}
