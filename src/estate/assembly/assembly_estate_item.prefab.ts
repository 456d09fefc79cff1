/*
 * Builds the list row of a task, with the picture of its unit, its name, its cost and stars, and a
 * button to go there. The component on the root gets the labels, the button and the animation,
 * while the same objects are placed inside box_container. That container has to remain the first
 * child, because Rows takes the animation from it to reveal the row.
 */
import '../../engine/frames/estate.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { AssemblyEstateItem } from './AssemblyEstateItem.ts';
import { appearing } from './appearing.ts';

const size = [640, 158] as const;

export default prefab(() => {
  const slsItem = make(SizeLimitedScaler, { limitedWidth: 128, limitedHeight: 128 });
  const lbTitle = label('', { fontSize: 29, color: colors.brown, align: 'left', overflow: 'shrink', wrap: 300 });
  const lbStar = label('', { fontSize: 32, outline: colors.brown });
  // Neither number has a fixed width. Their row starts 0 wide with its left edge at -162 and grows
  // to the right, so a longer cost pushes the star and its number along.
  const lbCrystal = label('', { fontSize: 32, outline: colors.brown });
  const dot = redDot({ x: 72, y: 34 });
  const go = button(
    'btn_go',
    { color: 'green', x: 224, size: [156, 84] },
    text(i18nKeys.COMMON_GOTO, captionLook('green', 36)),
    [dot],
  );
  const curAni = appearing();
  return node('assembly_estate_item', { size }, [
    make(AssemblyEstateItem, {
      slsItem,
      lbStar,
      lbTitle,
      lbCrystal,
      btnGo: go,
      sfRepair: 'icon/build',
      redDot: dot,
      curAni,
    }),
    node('box_container', { size }, [
      curAni,
      sliced('ui/cell'),
      node('unit', { x: -240, y: 4 }, [make(Sprite), slsItem, make(PathSprite)]),
      node('title', { x: -162, y: 30, anchor: [0, 0.5], size: [300, 78] }, lbTitle),
      node('numbers', { x: -162, y: -38, anchor: [0, 0.5], size: [0, 48] }, [
        make(Layout, { kind: 'row', gap: 6, grows: true }),
        node('crystal', { size: [48, 48] }, [picture('property/1-1')]),
        node('cost', {}, lbCrystal),
        node('space', { size: [18, 10] }),
        node('star', { size: [46, 46] }, [picture('property/2-1')]),
        node('stars', {}, lbStar),
      ]),
      go.node,
    ]),
  ]);
});
