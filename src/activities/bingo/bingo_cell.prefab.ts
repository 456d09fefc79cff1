import { Animation } from '../../engine/motion/Animation.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { BingoLotteryGrid } from './BingoLotteryGrid.ts';
import { cellClips } from './cardClips.ts';
import { bareReward } from './parts.ts';
import { twoLooks } from './twoLooks.ts';

const SIDE = 112;
const size = [SIDE, SIDE] as const;
const SPARKS = 6;

/** A cell of the bingo card. */
export default prefab(() => {
  const { either, host } = twoLooks();
  const rewardItem = bareReward('reward_item', 92);
  const anim = make(Animation, { clips: cellClips });
  const highlight = node('highlight', { size: [190, 190], active: false }, [picture('effect/glow')]);
  return node('cell', { size }, [
    make(BingoLotteryGrid, { rewardItem, highlight, anim, host }),
    anim,
    host,
    highlight,
    node('content', { size }, [
      node('fanpaiguang', { size: [240, 240], opacity: 0 }, [picture('effect/rays')]),
      node('bg', { size }, either(['bingo/face_1', 'bingo/face_2'])),
      rewardItem.node,
      node('kabei', { size }, either(['bingo/back_1', 'bingo/back_2'])),
      node(
        'star_sankai',
        { active: false },
        Array.from({ length: SPARKS }, (_, i) => {
          const turn = (i * 2 * Math.PI) / SPARKS;
          return node('spark', { x: 76 * Math.sin(turn), y: 76 * Math.cos(turn), size: [44, 44] }, [
            picture('effect/spark'),
          ]);
        }),
      ),
    ]),
  ]);
});
