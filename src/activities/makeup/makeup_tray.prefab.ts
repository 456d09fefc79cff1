/*
 * Builds the makeup board's order card on the shared orderCard, adding a row of two small reward
 * items and a list pairing each theme in THEMES with its icon. The same items go to the component
 * as rewardItems and, through their nodes, into the row, so whatever the component sets on them
 * shows on the card.
 */
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { orderCard } from '../../orders/order_tray.prefab.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { ActMakeupBoardOrderTray } from './ActMakeupBoardOrderTray.ts';
import { THEMES, themes } from './themes.ts';

const PAY = -68;

export default prefab(() => {
  const rewardItems = [1, 2].map((i) => {
    const item = smallRewardItem(`reward${i}`, { size: [62, 50] });
    item.node.find('back')!.active = false;
    // the number stands behind its picture, as on the other guests' cards
    for (const part of item.node.children)
      Object.assign(part, part.name === 'count' ? { x: 38, y: 0 } : { x: -16, y: 0 });
    item.count!.fontSize = 30;
    return item;
  });
  const card = orderCard(
    'makeup_tray',
    ActMakeupBoardOrderTray,
    {
      rewardItems,
      scoreIconInfos: THEMES.map((theme) => ({ theme, scoreIconSp: themes[theme]!.icon })),
    },
    {
      parts: [
        node('rewards', { y: PAY, size: [0, 50] }, [
          make(Layout, { kind: 'row', gap: 16, grows: true }),
          ...rewardItems.map(({ node }) => node),
        ]),
      ],
    },
  );
  // The part comes from orderCard and is looked up by path after the card is built; a path that
  // finds nothing would throw here.
  card.find('order_tray/crystal_top')!.active = false;
  return card;
});
