import { Animation } from '../../engine/motion/Animation.ts';
import { pop } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { LabelOutlineHelperCanGray } from '../../ui/buttons/LabelOutlineHelperCanGray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { type ButtonColor, button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { JigsawUse } from './JigsawUse.ts';

const size = [236, 300] as const;

function choice(name: string, color: ButtonColor, y: number, key: TextKey) {
  const { outline, ...caption } = captionLook(color, 34);
  const line = make(LabelOutlineHelperCanGray, { color: outline! });
  const made = button(name, { color, y, size: [196, 80] }, [text(key, caption), line]);
  made.node.attach(make(ButtonHelperCanGray, { forGnd: [line.node] }));
  return made;
}

/** Stands over the piece that was tapped. */
export default prefab(() => {
  const use = choice('use', 'green', 88, i18nKeys.JIGSAW_USE);
  const send = choice('send', 'orange', 0, i18nKeys.JIGSAW_SEND);
  const invite = choice('ask', 'blue', -88, i18nKeys.JIGSAW_ASK);
  const close = closeButton();
  Object.assign(close.node, { x: size[0] / 2 - 6, y: size[1] / 2 - 6, scale: 0.8 });
  return node('piece_menu', { size }, [
    make(JigsawUse, { close, use, send, invite }),
    make(Animation, { clips: { pop: pop(0.2) }, playOnLoad: true }),
    make(BlockInput),
    node('back', { size }, [sliced('ui/panel')]),
    ...[use, send, invite, close].map((made) => made.node),
  ]);
});
