/*
 * Lays out one ranking row: rank, avatar, name, score and three reward cells, all at fixed offsets
 * from the middle. rankItem() returns the component and not the node, so that another prefab can
 * pass it on as a field; the default export takes its node.
 */
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { avatar } from '../../ui/widgets/avatar.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { colours } from '../shared/colours.gen.ts';
import { band } from '../shared/looks.ts';
import { ActBoardRankItem } from './ActBoardRankItem.ts';

export const ROW = [660, 112] as const;
/**
 * Centres at 110, 192 and 274 keep 6 between the cells; the last one ends at 312, inside the half
 * width of 330.
 */
const CELL = 76;
/** the left edge of name and score */
const TEXT = -160;

/** @param isOwn stands out from the others */
export function rankItem(name: string, isOwn = false): ActBoardRankItem {
  const color = isOwn ? colours.memorial.ink : colors.brown;
  // This picture and the rank number share nearly the same spot, left of the avatar.
  const spTopRank = make(Sprite);
  const lbRankNum = label('', { fontSize: 36, color, overflow: 'shrink' });
  // Runs from -160 to 66, just short of the first reward cell at 72, so a longer name has to
  // shrink.
  const lbNick = label('', { fontSize: 28, color, align: 'left', overflow: 'shrink' });
  const lbScoreNum = label('', { fontSize: 28, outline: colors.brown, align: 'left' });
  const head = avatar(104, { x: -218 });
  const rewardItems = [0, 1, 2].map((i) =>
    smallRewardItem(`reward_${i + 1}`, { x: 110 + i * (CELL + 6), size: [CELL, CELL] }),
  );
  const made = make(ActBoardRankItem, {
    slsAvatar: head.scaler,
    avatarFrame: head.frame,
    lbRankNum,
    spTopRank,
    lbScoreNum,
    lbNick,
    rewardItems,
    topRankNumSpriteFrames: ['rank/1', 'rank/2', 'rank/3'],
  });
  // The result isn't kept: attaching made gives it its node, which callers reach as made.node.
  node(name, { size: ROW }, [
    made,
    node('visual', { size: ROW }, [
      isOwn ? band('memorial') : sliced('ui/cell'),
      node('top_rank', { x: -294, size: [66, 66] }, [spTopRank]),
      node('rank', { x: -296, size: [54, 50] }, lbRankNum),
      head.node,
      node('name', { x: TEXT, y: 22, size: [226, 38], anchor: [0, 0.5] }, lbNick),
      node('medal', { x: TEXT + 18, y: -22, size: [38, 38] }, [picture('thing/116-1')]),
      node('score', { x: TEXT + 44, y: -22, size: [150, 38], anchor: [0, 0.5] }, lbScoreNum),
      ...rewardItems.map((cell) => cell.node),
    ]),
  ]);
  return made;
}

export default prefab(() => rankItem('act_board_rank_item').node);
