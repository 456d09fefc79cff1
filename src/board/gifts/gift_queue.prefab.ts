import { make, node, prefab } from '../../engine/prefab.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { Gift } from './Gift.ts';
import giftCtrlPrefab from './gift_card.prefab.ts';

const PLACE = { x: -7, y: -26 };

/** The things that wait beside a board; as wide as its owner makes it. */
export default prefab(() => {
  const giftCache = node('cache', PLACE);
  const countTip = label('', { fontSize: 26, color: colors.white, overflow: 'shrink' });
  const countTipNode = node('count', { x: 44, y: -74, size: [40, 40] }, [
    picture('ui/dot'),
    node('number', { size: [32, 32] }, countTip),
  ]);
  const guideTarget = node('target', PLACE);
  return node('gifts', { size: [0, 200] }, [
    node('node', PLACE, [make(Gift, { giftCtrlPrefab, giftCache, countTipNode, countTip, guideTarget })]),
    giftCache,
    guideTarget,
    countTipNode,
  ]);
});
