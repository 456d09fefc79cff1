import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';

const SIDE = 138;
const GAP = 16;

/** Four rewards side by side. */
export default prefab(() =>
  node('reward_line', { size: [4 * SIDE + 3 * GAP, SIDE] }, [
    make(Layout, { kind: 'row', gap: GAP }),
    ...[1, 2, 3, 4].map((i) => smallRewardItem(`reward${i}`, { size: [SIDE, SIDE] }).node),
  ]),
);
