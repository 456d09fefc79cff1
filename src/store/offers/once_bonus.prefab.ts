import { Animation } from '../../engine/motion/Animation.ts';
import { float } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { buttonSize, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { OnceBonus } from './OnceBonus.ts';
import { breathing, buyButton, discountSeal, oldPrice, packCell, showcase, timeLeft } from './parts.ts';

const size = [700, 1090] as const;

/** The ice-break pack: a chest, what lies in it, and how much less it costs. */
export default prefab(() => {
  const closeBtn = closeButton();
  const { buy, price } = buyButton({ y: -448, size: [360, buttonSize.large[1]] }, [breathing()]);
  const old = oldPrice({ y: -364 });
  const seal = discountSeal({ x: -216, y: 168 });
  const left = timeLeft({ y: -196 });
  const [reward1, reward2, reward3] = [packCell(RewardItem), packCell(RewardItem), packCell(RewardItem)];
  Object.assign(reward1.node, { x: -190 });
  Object.assign(reward3.node, { x: 190 });
  return node('once_bonus', { size }, [
    make(OnceBonus, {
      closeBtn,
      buyBtn: buy,
      price,
      offPrice: old.offPrice,
      countDownLbl: left.time,
      cutHead: seal.cutHead,
      cutBody: seal.cutBody,
      reward1,
      reward2,
      reward3,
    }),
    panel({ size, title: label(textOf(['欢迎回家宝箱', 'Welcome Home Chest']), titleLook), closeBtn }, [
      showcase('chest', { y: 214, size: [620, 480], color: 0x9a62dc }, [
        node('glow', { y: 20, size: [560, 560] }, [picture('reward/glow')]),
        node('picture', { y: 36, size: [330, 330] }, [
          picture('reward/starbox'),
          make(Animation, { clips: { float: float(2.6, 9) }, playOnLoad: true }),
        ]),
        seal.node,
        left.node,
      ]),
      node('words', { y: -62, size: [600, 44] }, [
        label(textOf(['只此一次，全部带走：', 'Only once, and all of it yours:']), {
          fontSize: 32,
          color: colors.brown,
          overflow: 'shrink',
        }),
      ]),
      node('rewards', { y: -180 }, [reward1.node, reward2.node, reward3.node]),
      old.node,
      buy.node,
    ]),
  ]);
});
