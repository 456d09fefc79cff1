/*
 * Builds the popup for one mail: a letter that scrolls downwards and, below it, a row of gifts
 * that scrolls sideways, with a claim button and a check mark. The parts are made first, because
 * the same objects are both handed to MailContentPop and placed in the tree. Title and letter
 * start empty. Each scroll view is given its content node, and that node hangs in a masked
 * viewport which cuts off what sticks out.
 */
import '../../engine/frames/social.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { ScrollViewHelperResize } from '../../ui/scroll/ScrollViewHelperResize.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import item from '../../wallet/rewards/reward_item.prefab.ts';
import { MailContentPop } from './MailContentPop.ts';

const size = [720, 960] as const;
/**
 * The text window is centred at y 190, so it reaches from 380 down to 0; the item area, 396 high
 * at -226, begins below it at -28.
 */
const TEXT = [560, 380] as const;
const ITEMS = [560, 210] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const title = label('', titleLook);
  const txt = label('', {
    fontSize: 34,
    lineHeight: 50,
    color: colors.brown,
    align: 'left',
    overflow: 'grow',
    wrap: TEXT[0],
  });
  // The anchor is on the top edge and y is 190, half of 380, so the letter hangs from the top of
  // its window and a longer text extends downwards.
  const letter = node('text', { y: TEXT[1] / 2, size: [TEXT[0], 0], anchor: [0.5, 1] }, txt);
  // their names are a little wider than they are
  const padding = { left: 12, right: 12, top: 0, bottom: 0 };
  // The width starts at 0 because the growing row layout sets it from the gifts.
  const items = node('items', { y: 18, size: [0, 150] }, [
    make(Layout, { kind: 'row', gap: 26, grows: true, padding }),
  ]);
  const scrollView = make(ScrollView, { content: items, horizontal: true, vertical: false });
  const getBtn = button(
    'get',
    { color: 'green', size: buttonSize.large, y: -124 },
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 42)),
  );
  const viewport = node('view_port', { size: ITEMS }, [make(Mask), items]);
  const resizer = make(ScrollViewHelperResize);
  const view = node('view', { y: 68, size: ITEMS }, [scrollView, resizer, viewport]);
  // The resizer is itself a component of the view, so it can be given its nodes only after both
  // exist.
  resizer.nodeList = [view, viewport];
  // It shares y -124 with the claim button, so the two cover each other when both are active.
  const mark = node('mark', { y: -124, size: [84, 84] }, [picture('ui/check')]);
  // it lies on the letter's lower half, which a mail without gifts leaves empty
  const itemArea = node('item_area', { y: -226, size: [604, 396] }, [sliced('ui/cell'), view, getBtn.node, mark]);
  return node('mail_content', { size }, [
    make(MailContentPop, { closeBtn, item, title, txt, itemArea, items, getBtn, mark, scrollView }),
    panel({ size, title, closeBtn }, [
      inset('letter', { y: -20, size: [640, 850] }),
      node('words', { y: 190, size: TEXT }, [
        make(ScrollView, { content: letter }),
        node('view_port', { size: TEXT }, [make(Mask), letter]),
      ]),
      itemArea,
    ]),
  ]);
});
