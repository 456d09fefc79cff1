import type { FrameName } from '../../engine/frames.gen.ts';
import type { Node } from '../../engine/Node.ts';
import { node } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import type { AnnounceBase } from '../../ui/notices/AnnounceBase.ts';
import { countDown } from '../../ui/widgets/bars.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { type ActivityLook, activityPanel } from './looks.ts';

const size = [720, 1000] as const;

export interface Announcement {
  look: ActivityLook;
  title: TextKey | readonly [chinese: string, english: string];
  words: readonly [chinese: string, english: string];
  /** what one finds there */
  things: readonly FrameName[];
}

/** Announces an activity; `made` gets the parts for the popup's component. */
export function announcement(
  name: string,
  { look, things, title, words }: Announcement,
  made: (parts: Pick<AnnounceBase, 'closeBtn' | 'goto' | 'cd'>) => AnnounceBase,
): Node {
  const closeBtn = closeButton();
  const goto = button('goto', { y: -400, color: 'green', size: buttonSize.large }, [
    text(i18nKeys.COMMON_GO_NOW, captionLook('green', 44)),
  ]);
  const cd = countDown('time', { y: -285 });
  return node(name, { size }, [
    made({ closeBtn, goto, cd }),
    activityPanel({ look, size, title, closeBtn }, [
      node('words', { y: 5, size: [620, 160] }, [
        label(textOf(words), { fontSize: 34, lineHeight: 50, color: colors.brown, overflow: 'shrink', wrap: 620 }),
      ]),
      inset('things', { y: -160, size: [620, 140] }, [
        ...things.map((frame, i) => node(frame, { x: (i - 2) * 116, size: [96, 96] }, [picture(frame)])),
      ]),
      cd.node,
      goto.node,
    ]),
  ]);
}
