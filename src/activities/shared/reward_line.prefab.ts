import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';

const SIDE = 138;

/** Four rewards side by side. */
export default prefab(() =>
  node('reward_line', { size: [640, SIDE] }, [
    make(Layout, { kind: 'row', gap: 16 }),
    ...[1, 2, 3, 4].map((i) => smallRewardItem(`reward${i}`, { size: [SIDE, SIDE] }).node),
  ]),
);
