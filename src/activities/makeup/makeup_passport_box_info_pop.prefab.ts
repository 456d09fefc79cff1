import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { RewardLines } from '../shared/RewardLines.ts';
import prLine from '../shared/reward_line.prefab.ts';
import { MakeUpPassportBoxInfoPop } from './MakeUpPassportBoxInfoPop.ts';

const size = [740, 1100] as const;
const look = { fontSize: 30, color: colors.brown, overflow: 'shrink' } as const;
const heading = (y: number, words: readonly [string, string]) =>
  node('heading', { y, size: [600, 46] }, label(textOf(words), { ...look, fontSize: 34, color: colors.violet }));

const probalityItem = prefab(() =>
  node('chance_row', { size: [600, 50] }, [
    node('name', { x: -90, size: [400, 42] }, label('', look)),
    node('chance', { x: 200, size: [140, 42] }, label('', look)),
  ]),
);

/** A box of the makeup pass: what is in it, and the odds. */
export default prefab(() => {
  const closeBtn = closeButton();
  const rewards = make(RewardLines, { prLine });
  const emptyNode = node('empty', { size: [600, 60] }, label(textOf(['宝箱还是空的', 'The box is still empty']), look));
  const probalityItemParent = node('odds', { y: -70, size: [600, 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 6, grows: true }),
  ]);
  return node('makeup_passport_box_info_pop', { size }, [
    make(MakeUpPassportBoxInfoPop, { closeBtn, rewards, emptyNode, probalityItemParent, probalityItem }),
    panel({ size, title: label(textOf(['特权宝箱', 'Bonus Box']), titleLook), closeBtn }, [
      heading(432, ['已积攒的奖励', 'Inside the box']),
      inset('inside', { y: 230, size: [676, 360] }, [
        emptyNode,
        node('rewards', { y: 170, size: [640, 0], anchor: [0.5, 1] }, [
          make(Layout, { gap: 10, grows: true }),
          rewards,
        ]),
      ]),
      heading(0, ['可能获得的奖励', 'What may come into it']),
      inset('chances', { y: -250, size: [676, 400] }),
      probalityItemParent,
    ]),
  ]);
});
