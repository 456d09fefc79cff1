import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { endless, float, on, pop, shake, slideIn, slideOut, together } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { PageView } from '../../engine/ui/PageView.ts';
import { AdvertType } from '../../net/schema/enums.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { TimeDown } from '../../ui/progress/TimeDown.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label } from '../../ui/widgets/text.ts';
import { advertGood } from '../adverts/advertCells.ts';
import { ROW, vipRow } from '../cards/columnParts.ts';
import { VIP_TYPE } from '../cards/VipInfo.ts';
import { coinPackCell } from '../mall/sections/coinPackCell.ts';
import { showcase, timeLeft } from '../offers/parts.ts';
import { dailyPack } from './dailyPack.ts';
import { Energy2Pop } from './Energy2Pop.ts';
import { EnergyGoodsInfoHandler } from './EnergyGoodsInfoHandler.ts';

const size = [770, 976] as const;
/** the one that is always there is the larger one */
const [WAY, VIDEO] = [
  [430, 330],
  [254, 330],
] as const;

/** Power for diamonds: what one comes for. */
function exchange() {
  const value = label('', { fontSize: 66, outline: 0x1d5fa8, overflow: 'shrink' });
  const price = label('', captionLook('green', 42));
  const button = priceButton('exchange', { y: -110, size: [320, 104], color: 'green' }, [
    picture('property/5-1'),
    price,
  ]);
  const icon = node('picture', { y: 54, size: [170, 170] }, [
    picture('property/3-13'),
    make(Animation, { clips: { float: float(2.6, 6) }, playOnLoad: true }),
  ]);
  const made = showcase('for_diamonds', { size: WAY, color: 0x58b8f0 }, [
    icon,
    node('value', { y: -28, size: [WAY[0] - 40, 76] }, value),
    button.node,
  ]);
  return { made, icon, value, price, button };
}

function goods() {
  const [dailyInfo_one, dailyInfo_two] = [dailyPack('first'), dailyPack('second')];
  const [coinPack_one, coinPack_two] = [coinPackCell(), coinPackCell()];
  const { node: cd_node, time } = timeLeft();
  const timeDown = make(TimeDown);
  time.node.attach(timeDown);
  const handler = make(EnergyGoodsInfoHandler, {
    timeDown,
    cd_node,
    dailyInfo_one,
    dailyInfo_two,
    coinPack_one,
    coinPack_two,
  });
  const page = node('goods', { size: ROW }, [
    handler,
    node('row', { size: [0, ROW[1]] }, [
      make(Layout, { kind: 'row', gap: 16, grows: true }),
      ...[dailyInfo_one, dailyInfo_two, coinPack_one, coinPack_two].map((cell) => cell.node),
    ]),
  ]);
  return { handler, page, cd_node };
}

export default prefab(() => {
  const closeBtn = closeButton();
  const { made, icon, value, price, button: exchangeBtn } = exchange();
  const adGoodHandler = advertGood('for_a_video', { size: VIDEO, advertType: AdvertType.AdvertTypePower });
  const { handler: goodsInfo, page, cd_node } = goods();
  const card = vipRow(VIP_TYPE.DAYS_30, {}, { page: PAGE_TYPE.PAGE_TYPE_5003 });
  const content = node('pages', { size: [0, ROW[1]] }, [make(Layout, { kind: 'row', grows: true }), page, card]);
  const pages = make(PageView, { content });

  const goVip_Ani = make(Animation, { clips: { anim_anniu_tandong_loop: endless(shake(1.6, 4)) } });
  const goVip = button('cards', { x: 226, y: 24, size: [240, 78], color: 'purple' }, [
    label(textOf(['特权卡', 'VIP Cards']), captionLook('purple', 30)),
  ]);
  goVip.node.attach(goVip_Ani);
  const pageAni = make(Animation, {
    clips: {
      anim_zhekou_in: on('deals', slideIn('left', 0.35, 120)),
      anim_zhekou_out: on('deals', slideOut('left', 0.25, 120)),
    },
  });
  const openAni = make(Animation, {
    clips: { anim_tili_ruchang: together(on('ways/for_diamonds', pop(0.35)), on('ways/for_a_video', pop(0.45))) },
  });
  return node('energy_2', { size }, [
    make(Energy2Pop, {
      closeBtn,
      exchangeBtn,
      right_value: value,
      right_price: price,
      buyPowerStartPos: icon,
      adGoodHandler,
      goVip,
      goVip_Ani,
      pages,
      goodsInfo,
      pageAni,
      openAni,
    }),
    panel({ size, title: label(textOf(['补充体力', 'Get Energy']), titleLook), closeBtn }, [
      openAni,
      node('ways', { y: 236, size: [0, WAY[1]] }, [
        make(Layout, { kind: 'row', gap: 16, grows: true }),
        made,
        adGoodHandler.node,
      ]),
      node('header', { y: 26 }, [pageAni, node('deals', {}, [Object.assign(cd_node, { x: -238 })])]),
      goVip.node,
      node('more', { y: -226, size: ROW }, [pages, node('view', { size: ROW }, [make(Mask), content])]),
    ]),
  ]);
});
