/*
 * Builds the heading row in the list of skins: the component on the root holds the label, and
 * box_container, the first child, carries the rising animation where Rows looks for it.
 */
import { make, node, prefab } from '../../engine/prefab.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { AssemblySuiteTitleItem } from './AssemblySuiteTitleItem.ts';
import { appearing } from './appearing.ts';

export default prefab(() => {
  const lbTitle = label('', { fontSize: 32, outline: colors.violet, overflow: 'shrink' });
  return node('assembly_suite_title_item', { size: [680, 80] }, [
    make(AssemblySuiteTitleItem, { lbTitle }),
    node('box_container', { size: [440, 88] }, [
      appearing(),
      sliced('ui/title'),
      node('title', { y: 1, size: [380, 48] }, lbTitle),
    ]),
  ]);
});
