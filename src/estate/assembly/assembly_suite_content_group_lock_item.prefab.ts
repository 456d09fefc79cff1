import { node, prefab } from '../../engine/prefab.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { appearing } from './appearing.ts';

/** The next unit, whose skins come when it is built. */
export default prefab(() =>
  node('assembly_suite_content_group_lock_item', { size: [680, 132] }, [
    node('node', { size: [680, 132] }, [
      appearing(),
      sliced('ui/veil'),
      node('lock', { x: -270, size: [84, 84] }, [picture('ui/padlock')]),
      node('title', { x: 30 }, [
        node('lb', { size: [480, 54] }, label('', { fontSize: 34, color: colors.violet, overflow: 'shrink' })),
      ]),
    ]),
  ]),
);
