import '../../engine/frames/estate.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { buttonSize, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { panel, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { breathing, buyButton, discountSeal, oldPrice, packCell, timeLeft } from './parts.ts';
import { UnitAwardPop } from './UnitAwardPop.ts';
import { UnitRewardItem } from './UnitRewardItem.ts';

const size = [720, 1250] as const;
const VIEW = [620, 465] as const;
const CELL = 150;

function cell() {
  const item = packCell(UnitRewardItem);
  // the pack says itself what can be looked up
  Object.assign(item, { desBtn: item.info, info: null });
  return item;
}

/** The pack that celebrates a chapter, before the landmark of its stage. */
export default prefab(() => {
  const closeBtn = closeButton();
  const rewards = Array.from({ length: 6 }, cell);
  const row = (name: string, y: number, cells: readonly UnitRewardItem[]) =>
    node(name, { y, size: [0, CELL] }, [
      make(Layout, { kind: 'row', gap: 36, grows: true }),
      ...cells.map((cell) => cell.node),
    ]);
  const [rewardContent_one, rewardContent_two] = [
    row('row_one', -20, rewards.slice(0, 3)),
    row('row_two', -234, rewards.slice(3)),
  ];
  const { buy, price } = buyButton({ y: -534, size: [360, buttonSize.large[1]] }, [breathing()]);
  const old = oldPrice({ y: -452 });
  const seal = discountSeal({ x: -222, y: 148 });
  const left = timeLeft({ x: 176, y: 190 });
  const bg = make(Sprite);
  const title = label('', titleLook);
  const times = label('', { fontSize: 30, color: colors.soft });
  return node('unit_award', { size }, [
    make(UnitAwardPop, {
      closeBtn,
      bg,
      title,
      cdTimeDown: left.time,
      price,
      offPrice: old.offPrice,
      buyBtn: buy,
      cutHead: seal.cutHead,
      cutBody: seal.cutBody,
      buyTimesTxt: times,
      rewardContent_one,
      rewardContent_two,
      rewards,
    }),
    panel({ size, title, closeBtn }, [
      node('stage', { y: 316, size: VIEW }, [
        node('frame', { size: [VIEW[0] + 16, VIEW[1] + 16] }, [sliced('ui/cell')]),
        node('bg', { size: VIEW }, [bg]),
        seal.node,
        left.node,
      ]),
      rewardContent_one,
      rewardContent_two,
      node('left_to_buy', { y: -398, size: [0, 40] }, [
        make(Layout, { kind: 'row', gap: 10, grows: true }),
        node('words', {}, label(textOf(['还可购买', 'Left to buy:']), { fontSize: 30, color: colors.soft })),
        node('times', {}, times),
      ]),
      old.node,
      buy.node,
    ]),
  ]);
});
