/*
 * Builds one row of 400 by 56. Its label is made first because the same instance goes to SrvItem,
 * which fills it, and into the tree.
 */
import { make, node, prefab } from '../../engine/prefab.ts';
import { Button } from '../../engine/ui/Button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { SrvItem } from './SrvItem.ts';

export default prefab(() => {
  const svrName = label('', { fontSize: 26, color: colors.brown });
  return node('srv_item', { size: [400, 56] }, [
    make(SrvItem, { svrName }),
    make(Button),
    sliced('ui/cell'),
    node('name', {}, svrName),
  ]);
});
