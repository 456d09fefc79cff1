import '../../engine/frames/social.gen.ts';
import { colours } from '../../activities/shared/colours.gen.ts';
import { band } from '../../activities/shared/looks.ts';
import type { NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import { avatar } from '../../ui/widgets/avatar.ts';
import { countDown } from '../../ui/widgets/bars.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { RankAreaItem } from './RankAreaItem.ts';
import { RankPopItem } from './RankPopItem.ts';

/** the size of a row in either ranking */
export const ROW = [654, 104] as const;
const RANK = -278;

/** What a row stands on; the player's own stands out, and the first three shine a little. */
const back = (isOwn: boolean, color = 0xffffff) => (isOwn ? band('rank') : Object.assign(sliced('ui/cell'), { color }));
const inkOf = (isOwn: boolean) => (isOwn ? colours.rank.ink : colors.brown);

/** The time that is left of a period, or in its place that the period is being settled. */
export function periodEnd(props: NodeProps) {
  const { node: made, lbl } = countDown('time', props);
  const inSettle = text(i18nKeys.RANK_REWARD_IN_SETTLE, { fontSize: 28, overflow: 'shrink' });
  made.add(node('in_settle', { x: 20, size: [150, 38] }, inSettle));
  return { node: made, countDown: lbl!, inSettle };
}

/** The stars at the right end of a row. */
function stars() {
  const number = label('', { fontSize: 36, color: colors.white, outline: colors.brown, align: 'left' });
  const made = node('stars', { x: 226 }, [
    sliced('ui/pill'),
    node('star', { x: -56, size: [60, 60] }, [picture('property/2-1')]),
    node('number', { x: -18, anchor: [0, 0.5] }, number),
  ]);
  made.setSize(156, 52);
  return { node: made, label: number };
}

/** A player in the ranking of all. */
export function playerRow(name: string, isOwn = false): RankPopItem {
  const color = inkOf(isOwn);
  const rank = label('', { fontSize: 38, color, overflow: 'shrink' });
  const nick = label('', { fontSize: 32, color, align: 'left', overflow: 'shrink' });
  const head = avatar(104, { x: -190 });
  const star = stars();
  const outOfRankNode = isOwn ? node('out_of_rank', { x: RANK }, label('1000+', { fontSize: 24, color })) : null;
  const made = make(RankPopItem, {
    spAvatar: head.scaler,
    avatarFrame: head.frame,
    outOfRankNode,
    lbRankNum: rank,
    lbStarNum: star.label,
    lbNick: nick,
  });
  node(name, { size: ROW }, [
    made,
    ...(isOwn ? [make(ImageLoader)] : []),
    back(isOwn),
    node('rank', { x: RANK, size: [76, 52] }, rank),
    ...(outOfRankNode ? [outOfRankNode] : []),
    head.node,
    node('name', { x: -126, size: [262, 46], anchor: [0, 0.5] }, nick),
    star.node,
  ]);
  return made;
}

/** A region in their ranking. @param shine tints the row */
export function regionRow(name: string, isOwn = false, shine?: number): RankAreaItem {
  const color = inkOf(isOwn);
  const rank = label('', { fontSize: 38, color, overflow: 'shrink' });
  const title = label('', { fontSize: 36, color, align: 'left', overflow: 'shrink' });
  const star = stars();
  const spRankNum = make(Sprite);
  const made = make(RankAreaItem, { lbRankNum: rank, spRankNum, lbStarNum: star.label, lbName: title });
  node(name, { size: ROW }, [
    made,
    // one child holds all, so that a row far away costs nothing
    node('visual', { size: ROW }, [
      back(isOwn, shine),
      node('rank', { x: RANK, size: [76, 52] }, rank),
      node('medal', { x: RANK, size: [80, 80] }, [spRankNum]),
      node('name', { x: -200, size: [280, 50], anchor: [0, 0.5] }, title),
      star.node,
    ]),
  ]);
  return made;
}
