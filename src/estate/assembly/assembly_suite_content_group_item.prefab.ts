/*
 * Builds the row for one set of skins, with a name, tips, rewards and a place for the cells.
 * Finished and unfinished sets have their own background and name label, both placed here, and the
 * component gets both pairs. The cells are not part of the tree yet: the component receives their
 * prefab and the box they belong in.
 */
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { AssemblySuiteContentGroupItem } from './AssemblySuiteContentGroupItem.ts';
import { appearing } from './appearing.ts';
import contentItem from './assembly_suite_content_item.prefab.ts';

const size = [680, 356] as const;
const CELL = 84;

export default prefab(() => {
  // A function, because the two names sit on different nodes and each needs its own label.
  const name = () => label('', { fontSize: 34, color: colors.brown, align: 'left', overflow: 'shrink' });
  const [lbPgComplete, lbPgNormal] = [name(), name()];
  const lbTips = label('', { fontSize: 25, color: colors.soft, align: 'left', overflow: 'shrink' });
  const [completeBg, normalBg] = [
    node('complete_bg', { size }, [sliced('ui/cell')]),
    node('normal_bg', { size }, [sliced('ui/panel_inner')]),
  ];
  const completeNode = node('complete', { x: 284, y: 122, size: [76, 76] }, [picture('ui/done')]);
  const rewardItems = ['reward1', 'reward2', 'reward3'].map((name) => smallRewardItem(name, { size: [CELL, CELL] }));
  const plus = () => node('plus', { size: [26, 26] }, [Object.assign(picture('ui/plus'), { color: colors.soft })]);
  // One fewer than the rewards: the order becomes reward, plus, reward, plus, reward, and the
  // third finds no plus to follow it.
  const addIcons = [plus(), plus()];
  const rewardsNode = node('rewards', { x: 322, y: 122, anchor: [1, 0.5], size: [0, CELL] }, [
    make(Layout, { kind: 'row', gap: 4, grows: true }),
    ...rewardItems.flatMap((item, i) => [item.node, ...(addIcons[i] ? [addIcons[i]] : [])]),
  ]);
  // Grows with its cells: three of 202 with two gaps of 14 take 634 of the 680.
  const boxContent = node('skins', { y: -54, size: [0, 214] }, [make(Layout, { kind: 'row', gap: 14, grows: true })]);
  const curAni = appearing();
  return node('assembly_suite_content_group_item', { size }, [
    make(AssemblySuiteContentGroupItem, {
      lbPgComplete,
      lbPgNormal,
      completeBg,
      normalBg,
      completeNode,
      lbTips,
      rewardsNode,
      rewardItems,
      addIcons,
      boxContent,
      assemblySuiteContentItemPrefab: contentItem,
      curAni,
    }),
    node('box_container', { size }, [
      curAni,
      normalBg,
      completeBg,
      node('name_complete', { x: -316, y: 122, anchor: [0, 0.5], size: [500, 46] }, lbPgComplete),
      node('name', { x: -316, y: 142, anchor: [0, 0.5], size: [420, 46] }, lbPgNormal),
      node('tips', { x: -316, y: 100, anchor: [0, 0.5], size: [420, 34] }, lbTips),
      completeNode,
      rewardsNode,
      boxContent,
    ]),
  ]);
});
