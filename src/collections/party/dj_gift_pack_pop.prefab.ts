import { activityTitle } from '../../activities/shared/looks.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { breathing, buyButton, discountSeal, oldPrice, packCell, showcase } from '../../store/offers/parts.ts';
import { CutDown } from '../../store/packs/CutDown.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { suitFigure } from '../wardrobe/suitFigure.ts';
import { DjGiftPackPop, SUIT } from './DjGiftPackPop.ts';

const size = [730, 1180] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  Object.assign(closeBtn.node, { x: size[0] / 2 - 34, y: size[1] / 2 - 34 });
  const cells = [-1, 1].map((side) => {
    const cell = packCell(RewardItem);
    Object.assign(cell.node, { x: side * 116, y: -182 });
    return cell;
  });
  const { buy: btnBuy, price } = buyButton({ y: -470, size: [380, 124] }, [breathing()]);
  const old = oldPrice({ y: -374 });
  const seal = discountSeal({ x: 262, y: -430, scale: 0.9 });
  const cutDown = make(CutDown, { price, oldPrice: old.offPrice, cutHead: seal.cutHead, cutBody: seal.cutBody });
  const btnSuiteInfo = make(ButtonFixed);
  return node('dj_gift_pack_pop', { size }, [
    make(DjGiftPackPop, { closeBtn, cutDown, rewardItem1: cells[0]!, rewardItem2: cells[1]!, btnBuy, btnSuiteInfo }),
    node('panel', { size }, [sliced('ui/panel'), make(BlockInput)]),
    showcase('stage', { y: 252, size: [680, 610], color: 0x9a5be0 }, [
      node('dancer', { y: -270, scale: 2.75 }, [make(Skeleton, { data: suitFigure(SUIT), animation: 'fast' })]),
    ]),
    node('info', { x: 246, y: 400, size: [84, 84] }, [btnSuiteInfo, picture('ui/info')]),
    activityTitle('party', ['舞池之星', 'Disco Star'], { y: -52, size: [480, 112] }),
    ...cells.map((cell) => cell.node),
    node('words', { y: size[1] / 2 - 70, size: [540, 44] }, [
      label(textOf(['穿上它，整座舞池都看着你！', 'Wear it, and all eyes are on you!']), {
        fontSize: 32,
        color: colors.white,
        outline: colors.violet,
        overflow: 'shrink',
      }),
    ]),
    old.node,
    btnBuy.node,
    node('seal', {}, [cutDown, seal.node]),
    closeBtn.node,
  ]);
});
