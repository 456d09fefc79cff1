import { Animation } from '../../engine/motion/Animation.ts';
import { float } from '../../engine/motion/clips.ts';
import type { NodeProps } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { countDown } from '../../ui/widgets/bars.ts';
import { buttonSize, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { tabs } from '../../ui/widgets/tabs.ts';
import { label } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { rewardItemNode } from '../../wallet/rewards/rewardItemParts.ts';
import { BuyProdPack } from './BuyProdPack.ts';
import { BuyProdPop } from './BuyProdPop.ts';
import { breathing, buyButton, discountSeal, showcase } from './parts.ts';

const size = [700, 1010] as const;

/** One producer, what comes with it, and the price of both. */
function page(): BuyProdPack {
  const reward = (name: string, props: NodeProps) => {
    const item = Object.assign(rewardItemNode(name, RewardItem), props).getComponent(RewardItem)!;
    item.reward_name!.node.destroy(); // it stands elsewhere
    return Object.assign(item, { reward_name: null });
  };
  const [thing, prop] = [reward('thing', { y: 36, scale: 2.1 }), reward('currency', { x: -110, y: -238 })];
  const look = { color: colors.white, outline: colors.violet, overflow: 'shrink' } as const;
  const [thingName, thingLvl] = [label('', { ...look, fontSize: 42 }), label('', { ...look, fontSize: 36 })];
  const propName = label('', { fontSize: 36, color: colors.brown, align: 'left', overflow: 'shrink' });
  const seal = discountSeal({ x: -210, y: 160 });
  const cd = countDown('time_left', { x: 178, y: 206 });
  const { buy, price } = buyButton({ y: -408, size: [360, buttonSize.large[1]] }, [breathing()]);
  prop.showBg();
  // one producer needs no number, and its page in the book a small mark beside it
  thing.count!.node.destroy();
  thing.count = null;
  Object.assign(thing.info!.node.parent!, { x: 62, y: -46, scale: 0.5 });
  const made = make(BuyProdPack, {
    thing,
    thingName,
    thingLvl,
    prop,
    propName,
    cd,
    buy,
    price,
    cutHead: seal.cutHead,
    cutBody: seal.cutBody,
  });
  node('pack', { size }, [
    made,
    showcase('producer', { y: 102, size: [620, 500], color: 0x6cbf5a }, [
      node('glow', { y: 36, size: [560, 560] }, [picture('reward/glow')]),
      node('floating', {}, [thing.node, make(Animation, { clips: { float: float(2.6, 8) }, playOnLoad: true })]),
      node('name', { y: -160, size: [560, 56] }, thingName),
      node('level', { y: -210, size: [300, 46] }, thingLvl),
      seal.node,
      cd.node,
    ]),
    node('plus', { x: -232, y: -238, size: [56, 56] }, [picture('icon/plus')]),
    prop.node,
    node('currency_name', { x: -10, y: -238, size: [300, 50], anchor: [0, 0.5] }, propName),
    buy.node,
  ]);
  return made;
}

/** The producers that are offered once more, at most three, each on a tab. */
export default prefab(() => {
  const closeBtn = closeButton();
  const packs = [page(), page(), page()];
  const views = packs.map((pack) => pack.node);
  const tabView = tabs('tabs', { y: 400, size: [620, 78] }, ['', '', ''], views);
  return node('buy_prod', { size }, [
    make(BuyProdPop, { closeBtn, tabView, packs }),
    panel({ size, title: label(textOf(['再来一个', 'One More of These']), titleLook), closeBtn }, [
      ...views,
      tabView.node,
    ]),
  ]);
});
