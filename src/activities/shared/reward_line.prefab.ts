import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';

const SIDE = 138;
const GAP = 16;

/** Up to four rewards side by side, in the middle. */
export default prefab(() =>
  node('reward_line', { size: [4 * SIDE + 3 * GAP, SIDE] }, [
    make(Layout, { kind: 'row', gap: GAP, grows: true }),
    ...[1, 2, 3, 4].map((i) => smallRewardItem(`reward${i}`, { size: [SIDE, SIDE] }).node),
  ]),
);
