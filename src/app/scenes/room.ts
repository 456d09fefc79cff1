import type { FrameName } from '../../engine/frames.gen.ts';
import { node, prefab } from '../../engine/prefab.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { whole } from '../../ui/widgets/layer.ts';
import { sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { scenery } from './scenery.ts';
import { wayBack } from './wayBack.ts';

/** A main view that has only its name and a way back so far. */
export const room = (name: string, title: { zh: string; en: string }, background: FrameName) =>
  prefab(() =>
    node(name, { size: [810, 1440] }, [
      whole(),
      scenery(background),
      node('title_back', { y: 470, size: [460, 112] }, [sliced('ui/title')]),
      node('title', { y: 476, size: [390, 62] }, label(i18n.language === 'zh' ? title.zh : title.en, titleLook)),
      node('soon', { y: 380 }, text(i18nKeys.COMMON_NOT_AVAILABLE_MSG, { fontSize: 34, outline: colors.brown })),
      wayBack(),
    ]),
  );
