import { Animation } from '../../engine/motion/Animation.ts';
import { beat } from '../../engine/motion/clips.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { colours } from '../shared/colours.gen.ts';
import { ActTreasureOrderItem } from './ActTreasureOrderItem.ts';
import { ActTreasureTask } from './ActTreasureTask.ts';
import { ActTreasureTaskItem } from './ActTreasureTaskItem.ts';

const WIDTH = 806;
const ROWS = 4;
const ROW = 108;
const HEAD = 78;
const HEIGHT = HEAD + ROWS * ROW + 18;
const CELL = 78;

function requirement(i: number): ActTreasureOrderItem {
  const thing = make(Sprite);
  const btnInfo = make(ButtonFixed);
  const doneIcon = node('done', { x: 22, y: 26, size: [34, 34] }, [picture('ui/done')]);
  const num = label('', { fontSize: 26, outline: colors.brown });
  const made = make(ActTreasureOrderItem, { thing, btnInfo, doneIcon, num });
  node(`thing_${i + 1}`, { x: -340 + i * (CELL + 2), size: [CELL, ROW - 16] }, [
    made,
    btnInfo,
    node('icon', { y: 10, size: [68, 68] }, [thing]),
    doneIcon,
    node('count', { y: -30 }, num),
  ]);
  return made;
}

function row(i: number): ActTreasureTaskItem {
  const orderItems = [0, 1].map(requirement);
  const rewardItems = [0, 1, 2].map((k) =>
    smallRewardItem(`reward_${k + 1}`, { x: -172 + k * (CELL + 2), size: [CELL, CELL] }),
  );
  const left = { x: 105, y: 8, size: [146, 66] } as const;
  const btnGo = button(
    'go',
    { ...left, color: 'blue' },
    text(i18nKeys.ACT_TREASURE_GOTO_MERGE, captionLook('blue', 30)),
  );
  const btnClaim = button('claim', { ...left, color: 'green' }, text(i18nKeys.COMMON_CLAIM, captionLook('green', 30)));
  const price = label('', captionLook('purple', 28));
  const btnBuy = priceButton('buy', { x: 295, y: 8, size: [180, 66], color: 'purple' }, [
    picture('prop_icon/prop_4_3_1'),
    price,
  ]);
  const orLbNode = node('or', { x: 191, y: 8, size: [28, 36] }, [
    text(i18nKeys.ACT_TREASURE_OR, { fontSize: 26, color: colors.soft, overflow: 'shrink' }),
  ]);
  const tips = text(i18nKeys.ACT_TREASURE_NOT_ENOUGH_MATERIAL, {
    fontSize: 26,
    color: colors.soft,
    overflow: 'shrink',
  });
  const splitLine = node('split', { x: -216, size: [4, 62], opacity: 120 }, [
    make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0xd9b27a }),
  ]);
  const made = make(ActTreasureTaskItem, {
    orderItems,
    rewardItems,
    btnClaim,
    btnGo,
    btnBuy,
    splitLine,
    orLbNode,
    priceLb: price,
    tipsLb: tips,
  });
  node(`task_${i + 1}`, { y: HEIGHT / 2 - HEAD - ROW * (i + 0.5), size: [WIDTH - 30, ROW - 6] }, [
    made,
    sliced('ui/panel_inner'),
    ...orderItems.map(({ node }) => node),
    splitLine,
    ...rewardItems.map(({ node }) => node),
    btnGo.node,
    btnClaim.node,
    orLbNode,
    btnBuy.node,
    node('tips', { x: left.x, y: -36, size: [156, 32] }, tips),
  ]);
  return made;
}

/** All tasks on a panel at the lower edge of the screen, with the order coins over them. */
export function treasureTasks(): ActTreasureTask {
  const taskItems = Array.from({ length: ROWS }, (_, i) => row(i));
  const coins = label('0', { fontSize: 30, outline: colors.brown, overflow: 'shrink' });
  const btnOrderCoinAdd = make(ButtonFixed);
  const orderCoin = node('coin', { x: -72, size: [58, 58] }, [
    picture('prop_icon/prop_4_3_1'),
    make(Animation, { clips: { beat: beat(0.3, 1.25) } }),
  ]);
  const made = make(ActTreasureTask, {
    taskItems,
    orderCoin,
    btnOrderCoinAdd,
    orderCoinNumLb: coins,
    propSpriteFrames: ['prop_icon/prop_4_2_1', 'prop_icon/prop_4_3_1', 'prop_icon/prop_4_4_1'],
  });
  node('tasks', { size: [WIDTH, HEIGHT] }, [
    made,
    make(Widget, { bottom: 0, centerX: 0, clear: true }),
    make(BlockInput),
    node('back', { y: -100, size: [WIDTH, HEIGHT + 200] }, [sliced('ui/panel')]), // also behind what covers the screen's edge
    node('title', { x: -180, y: HEIGHT / 2 - HEAD / 2 - 6, size: [380, 48] }, [
      label(textOf(['寻宝任务', 'Treasure Tasks']), {
        fontSize: 38,
        color: colors.white,
        outline: colours.treasure.ink,
        overflow: 'shrink',
      }),
    ]),
    node('coins', { x: 276, y: HEIGHT / 2 - HEAD / 2 - 6, size: [190, 56] }, [
      btnOrderCoinAdd,
      node('back', { size: [180, 50] }, [sliced('ui/counter')]),
      orderCoin,
      node('number', { x: 8, size: [92, 42] }, coins),
      node('add', { x: 72, size: [44, 44] }, [picture('ui/more')]),
    ]),
    ...taskItems.map(({ node }) => node),
  ]);
  return made;
}
