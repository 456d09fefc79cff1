/*
 * Builds the popup's tree: a panel with three counters at the top and a masked, scrolling list of
 * four shelves below. The helpers each make a component, place it in a node and return the
 * component. So the caller can put its node into the tree and also hand the component to
 * ItemSupplyPop or PackCategoryHandler, which work through these references.
 */
import '../../../engine/frames/store.gen.ts';
import type { FrameName } from '../../../engine/frames.gen.ts';
import { Mask } from '../../../engine/Mask.ts';
import { make, node, prefab } from '../../../engine/prefab.ts';
import { Sprite } from '../../../engine/Sprite.ts';
import { Layout } from '../../../engine/ui/Layout.ts';
import { PageView } from '../../../engine/ui/PageView.ts';
import { ScrollView } from '../../../engine/ui/ScrollView.ts';
import { ButtonFixed } from '../../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../../ui/i18n/languages.ts';
import { LabelHelperNumAnim } from '../../../ui/progress/LabelHelperNumAnim.ts';
import { closeButton } from '../../../ui/widgets/button.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { inset, panel, picture, sliced, titleLook } from '../../../ui/widgets/panel.ts';
import { label, text } from '../../../ui/widgets/text.ts';
import { ItemSupplyPop } from './ItemSupplyPop.ts';
import { PackCategoryHandler } from './PackCategoryHandler.ts';
import pageView, { PACK } from './supply_pack.prefab.ts';

const size = [760, 1220] as const;
/**
 * The part of the list that can be seen; the inset around it is 10 larger each way.
 */
const VIEW = [704, 1040] as const;

/**
 * One picture serves both sides, turned by 180 degrees for the right one. The node must be made
 * before the component is returned, as the shelf reads its node.
 */
function arrow(name: string, isLeft: boolean) {
  const made = make(ButtonFixed);
  node(name, { x: isLeft ? -316 : 316, y: -26, size: [76, 76], angle: isLeft ? 0 : 180 }, [
    made,
    make(Sprite, { frame: 'ui/arrow', color: colors.soft }),
  ]);
  return made;
}

function shelf(key: TextKey) {
  // The row starts with no width and grows with the pages that PackCategoryHandler adds. Three
  // packs of 560 make it 1680 wide, of which the mask shows one.
  const pages = node('pages', { size: [0, PACK[1]] }, [make(Layout, { kind: 'row', grows: true })]);
  const [leftBtn, rightBtn] = [arrow('left', true), arrow('right', false)];
  // Swiping is off, so the player leafs with the arrows.
  const PackView = make(PageView, { content: pages, swiping: false });
  const made = make(PackCategoryHandler, { leftBtn, rightBtn, PackView, pageView });
  node('shelf', { size: [VIEW[0], 384] }, [
    made,
    node('board', { y: 156, size: [680, 72] }, [
      sliced('store/shelf'),
      node('title', { y: 7, size: [600, 46] }, text(key, { fontSize: 34, outline: colors.brown, overflow: 'shrink' })),
    ]),
    node('page_view', { y: -26, size: PACK }, [PackView, node('view_port', { size: PACK }, [make(Mask), pages])]),
    leftBtn.node,
    rightBtn.node,
  ]);
  return made;
}

/**
 * The animation sits on the inner node beside the label whose digits it rolls. Whoever wants the
 * whole counter must therefore take the parent of its node, as the row of counters does below.
 */
function counter(frame: FrameName) {
  const number = make(LabelHelperNumAnim);
  node('counter', { size: [176, 54] }, [
    sliced('ui/counter'),
    node('icon', { x: -60, size: [58, 58] }, [picture(frame)]),
    node('number', { x: 22, y: 1, size: [98, 40] }, [
      label('0', { fontSize: 30, outline: colors.brown, overflow: 'shrink' }),
      number,
    ]),
  ]);
  return number;
}

export default prefab(() => {
  const closeBtn = closeButton();
  const keys = [i18nKeys.ITEM_SUPPLY_PLANTS, i18nKeys.ITEM_SUPPLY_MEDICINES, i18nKeys.ITEM_SUPPLY_CLOTHES];
  // The order is binding: ItemSupplyPop derives the shelf type from the place in this list, so a
  // title moved here would stand over the goods of another shelf.
  const packCategory = [...keys, i18nKeys.ITEM_SUPPLY_BAGS].map(shelf);
  const [powerTXT, goldTxt, diamondTxt] = [counter('property/3-1'), counter('property/4-1'), counter('property/5-1')];
  // Anchored at its top edge, which lies at 1040 / 2 = 520, the upper edge of the view, so that it
  // grows downwards. Four shelves need 4 * 384 + 3 * 14 + 14 + 20 = 1612, more than the 1040 in
  // view, hence the scrolling.
  const content = node('shelves', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 14, grows: true, padding: { left: 0, right: 0, top: 14, bottom: 20 } }),
    ...packCategory.map((shelf) => shelf.node),
  ]);
  const scroll = make(ScrollView, { content });
  return node('item_supply', { size }, [
    make(ItemSupplyPop, { closeBtn, packCategory, powerTXT, goldTxt, diamondTxt, scroll }),
    panel({ size, title: text(i18nKeys.ITEM_SUPPLY_TITLE, titleLook), closeBtn }, [
      node('counters', { y: 512, size: [0, 54] }, [
        make(Layout, { kind: 'row', gap: 20, grows: true }),
        ...[powerTXT, goldTxt, diamondTxt].map((number) => number.node.parent!),
      ]),
      inset('list', { y: -52, size: [VIEW[0] + 10, VIEW[1] + 10] }, [
        scroll,
        node('view_port', { size: VIEW }, [make(Mask), content]),
      ]),
    ]),
  ]);
});
