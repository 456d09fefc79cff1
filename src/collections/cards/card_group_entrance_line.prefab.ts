import '../../engine/frames/collections.gen.ts';
import { Outline } from '../../engine/Outline.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { numberBar } from '../../ui/widgets/bars.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { CardAssetLoader } from './CardAssetLoader.ts';
import { CardGroupEntrance } from './CardGroupEntrance.ts';
import { CardGroupEntranceLine } from './CardGroupEntranceLine.ts';

const CELL = [220, 306] as const;

function entrance(i: number): CardGroupEntrance {
  const [icon, btnOpen] = [make(CardAssetLoader), make(ButtonFixed, { pressedScale: 0.97 })];
  const ribbon = picture('card/ribbon');
  const lbName = label('', { fontSize: 26, color: colors.white, overflow: 'shrink' });
  const nameOutline = make(Outline, { color: colors.brown });
  const rewardItem = smallRewardItem('reward', { x: 72, y: 104, size: [72, 72] });
  const progress = numberBar('progress', { y: -112, size: [176, 38] });
  const btnClaim = button('claim', { y: -112, color: 'green', size: [176, 70] }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 30)),
  ]);
  const red = label('', { fontSize: 24, color: colors.white });
  const redDot = node('red_dot', { x: -92, y: 132, size: [46, 46] }, [picture('ui/dot'), node('count', { y: 1 }, red)]);
  const chapter = label('', { fontSize: 26, lineHeight: 28, wrap: 196, color: colors.white, overflow: 'shrink' });
  const greyMask = node('locked', { y: 32, size: [204, 156] }, [
    Object.assign(sliced('ui/white'), { color: 0x3a2a5a, alpha: 150 }),
    node('padlock', { y: 34, size: [52, 60] }, [picture('ui/padlock')]),
    node('chapter', { y: -30, size: [196, 60] }, chapter),
  ]);
  const complete = node('complete', { x: -70, y: -8, size: [60, 52] }, [picture('ui/check')]);
  const validNode = node('valid', { size: CELL }, [
    btnOpen,
    sliced('ui/cell'),
    node('picture', { y: 32, size: [208, 156] }, [icon]),
    greyMask,
    node('ribbon', { y: -56, size: [222, 46] }, [
      ribbon,
      node('name', { y: 3, size: [172, 36] }, [lbName, nameOutline]),
    ]),
    progress.node,
    btnClaim.node,
    rewardItem.node,
    complete,
    redDot,
  ]);
  const todoNode = node('todo', { size: CELL }, [sliced('ui/cell')]);
  const made = make(CardGroupEntrance, {
    icon,
    ribbon,
    lbName,
    nameOutline,
    rewardItem,
    progress,
    btnOpen,
    btnClaim,
    validNode,
    todoNode,
    redDot,
    lbRedNum: red,
    greyMask,
    lbChapterName: chapter,
    complete,
  });
  node(`group${i}`, { x: (i - 1) * (CELL[0] + 10), size: CELL }, [made, validNode, todoNode]);
  return made;
}

export default prefab(() => {
  const items = [0, 1, 2].map(entrance);
  return node('card_group_entrance_line', { size: [690, CELL[1]] }, [
    make(CardGroupEntranceLine, { items }),
    ...items.map((item) => item.node),
  ]);
});
