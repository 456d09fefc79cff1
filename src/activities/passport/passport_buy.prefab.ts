/*
 * Builds the popup that sells the season pass: a scrolling list of what it brings, and below it
 * the old price, the buy button and a discount seal. The list gets its lines from RewardLines,
 * which receives the prefab of a line and starts here without any. CutDown is given the labels of
 * both prices and the parts of the seal, so one component can set them together. PassportBuyPop
 * holds these two, the buy button and the close button.
 */
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { breathing, buyButton, discountSeal, oldPrice } from '../../store/offers/parts.ts';
import { CutDown } from '../../store/packs/CutDown.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { buttonSize, closeButton } from '../../ui/widgets/button.ts';
import { inset } from '../../ui/widgets/panel.ts';
import { activityPanel } from '../shared/looks.ts';
import { RewardLines } from '../shared/RewardLines.ts';
import prLine from '../shared/reward_line.prefab.ts';
import { PassportBuyPop } from './PassportBuyPop.ts';

const size = [750, 1300] as const;
const VIEW = [660, 622] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const { buy, price } = buyButton({ y: -548, size: [360, buttonSize.large[1]] }, [breathing()]);
  // Attached after the button exists, because the helper needs its face as the part to turn gray.
  buy.node.attach(make(ButtonHelperCanGray, { forGnd: [buy.face] }));
  const old = oldPrice({ y: -466 });
  const seal = discountSeal({ x: 262, y: -520, scale: 0.8 });
  const cut = make(CutDown, { price, oldPrice: old.offPrice, cutHead: seal.cutHead, cutBody: seal.cutBody });
  const content = make(RewardLines, { prLine });
  // Starts at 622 / 2 = 311, the top edge of the view, and grows downwards as the layout stacks
  // the lines.
  const list = node('list', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 12, grows: true, padding: { left: 0, right: 0, top: 12, bottom: 12 } }),
    content,
  ]);
  const scroll = make(ScrollView, { content: list });
  return node('passport_buy', { size }, [
    make(PassportBuyPop, { closeBtn, cut, content, buy }),
    activityPanel({ look: 'pass', size, title: ['开通通行证', 'Get the Season Pass'], closeBtn }, [
      inset('rewards', { y: -102, size: [VIEW[0] + 16, VIEW[1] + 12] }, [
        node('view', { size: VIEW }, [scroll, make(Mask), list]),
      ]),
      old.node,
      buy.node,
      node('seal', {}, [cut, seal.node]),
    ]),
  ]);
});
