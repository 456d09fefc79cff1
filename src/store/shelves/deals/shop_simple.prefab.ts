import '../../../engine/frames/store.gen.ts';
import { make, node, prefab } from '../../../engine/prefab.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { closeButton } from '../../../ui/widgets/button.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { panel, sliced, titleLook } from '../../../ui/widgets/panel.ts';
import { text } from '../../../ui/widgets/text.ts';
import { dailyCell } from '../../mall/sections/thingCells.ts';
import { runningClock, specialDeal } from './cells.ts';
import { ShopSimplePop } from './ShopSimplePop.ts';

const size = [780, 860] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const [daily, time] = [dailyCell().node, runningClock('time', 250, 8, { outline: colors.brown })];
  daily.y = -200;
  const dailyNode = node('daily', { y: -20, active: false }, [
    node('board', { size: [700, 76] }, [
      sliced('store/shelf'),
      node('title', { x: -324, y: 8, size: [300, 50], anchor: [0, 0.5] }, [
        text(i18nKeys.SHOP_SIMPLE_DAILY_TITLE, {
          fontSize: 34,
          outline: colors.brown,
          align: 'left',
          overflow: 'shrink',
        }),
      ]),
      time.box,
    ]),
    daily,
  ]);
  const special = specialDeal().node;
  special.y = 190;
  return node('shop_simple', { size }, [
    make(ShopSimplePop, { closeBtn, daily_free_temp_0: daily, daily_time: time.time.node, dailyNode }),
    panel({ size, title: text(i18nKeys.STORE_TITLE_SPECIAL, titleLook), closeBtn }, [special, dailyNode]),
  ]);
});
