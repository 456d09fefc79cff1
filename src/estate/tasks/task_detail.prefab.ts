import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { progressBar } from '../../ui/widgets/bars.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { TaskDetailPanel } from './TaskDetailPanel.ts';
import rewardItem from './task_reward_item.prefab.ts';

const size = [640, 900] as const;
const PICTURE = 330;

export default prefab(() => {
  const closeBtn = closeButton();
  const lbPanelTitle = label('', titleLook);
  const lbTaskTitle = label('', { fontSize: 40, color: colors.brown, overflow: 'shrink' });
  const spTargetItem = make(SizeLimitedScaler, { limitedWidth: PICTURE, limitedHeight: PICTURE });
  const spRepair = picture('icon/build');
  const lbCost = label('', { fontSize: 36, outline: colors.brown });
  const cost = node('cost', { y: -262 }, [
    make(Layout, { kind: 'row', gap: 8, grows: true }),
    node('icon', { size: [56, 56] }, [picture('property/1-1')]),
    node('number', {}, lbCost),
  ]);
  const btnBuy = priceButton('btn_buy', { color: 'green', size: [340, 112], y: -352 }, [
    text(i18nKeys.ESTATE_BUILD, captionLook('green', 44)),
  ]);
  btnBuy.node.attach(make(ButtonHelperCanGray, { forGnd: [btnBuy.face] }));

  const btnGotoMerge = button(
    'btn_goto_merge',
    { color: 'orange', size: [360, 96], y: -56 },
    text(i18nKeys.ESTATE_GET_MORE_CRYSTAL, captionLook('orange', 32)),
  );
  const pbPropertyProgress = progressBar('progress', { y: 42, x: 24, size: [380, 44] });
  const lbPropertyProgress = label('', { fontSize: 28, outline: colors.brown });
  const boxNotEnoughProperty = node('not_enough', { y: -306 }, [
    pbPropertyProgress.node,
    node('crystal', { x: -180, y: 44, size: [76, 76] }, [picture('property/1-1')]),
    node('number', { x: 24, y: 43 }, lbPropertyProgress),
    btnGotoMerge.node,
  ]);

  const boxRewardList = node('rewards', { y: -130, size: [0, 130] }, [
    make(Layout, { kind: 'row', gap: 12, grows: true }),
  ]);
  const base = panel({ size, title: lbPanelTitle, closeBtn }, [
    inset('picture', { y: 196, size: [540, 370] }, [
      node('rays', { size: [360, 360] }, [picture('effect/rays')]),
      node('unit', {}, [make(Sprite), spTargetItem, make(PathSprite)]),
      node('repair', { size: [200, 200] }, [spRepair]),
    ]),
    node('task_title', { y: -30, size: [540, 56] }, lbTaskTitle),
    boxRewardList,
    cost,
    btnBuy.node,
    boxNotEnoughProperty,
  ]);
  base.name = 'dialog_base';
  return node('task_detail_dialog', { size }, [
    make(TaskDetailPanel, {
      closeBtn,
      lbPanelTitle,
      spTargetItem,
      spRepair,
      boxRewardList,
      lbTaskTitle,
      itemPrefab: rewardItem,
      btnBuy,
      lbCost,
      btnGotoMerge,
      boxNotEnoughProperty,
      pbPropertyProgress,
      lbPropertyProgress,
    }),
    base,
  ]);
});
