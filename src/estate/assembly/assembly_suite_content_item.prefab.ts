/*
 * Builds the cell of one skin in a set. The button and the component share the root, so the whole
 * cell of 202 by 214 takes the press, and the marks for a locked or complete skin are separate
 * nodes that the component can switch.
 */
import '../../engine/frames/estate.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Button } from '../../engine/ui/Button.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { AssemblySuiteContentItem } from './AssemblySuiteContentItem.ts';

const size = [202, 214] as const;

export default prefab(() => {
  const lbTitle = label('', { fontSize: 26, color: colors.brown, overflow: 'shrink' });
  const slsItem = make(SizeLimitedScaler, { limitedWidth: 156, limitedHeight: 156 });
  const btn = make(Button);
  // Placed after the unit and before the title, lock and tick, so the veil dims the picture and
  // leaves those clear.
  const maskNode = node('mask', { size, opacity: 150 }, [sliced('ui/veil')]);
  const lockNode = node('lock', { y: 22, size: [64, 64] }, [picture('ui/padlock')]);
  const completeNode = node('complete', { x: 76, y: 82, size: [48, 48] }, [picture('ui/done')]);
  return node('assembly_suite_content_item', { size }, [
    btn,
    make(AssemblySuiteContentItem, { lbTitle, slsItem, maskNode, completeNode, lockNode, btn }),
    sliced('ui/cell'),
    node('unit', { y: 26 }, [make(Sprite), slsItem]),
    maskNode,
    node('title', { y: -74, size: [176, 38] }, lbTitle),
    lockNode,
    completeNode,
  ]);
});
