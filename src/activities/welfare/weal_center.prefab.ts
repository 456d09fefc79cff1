import '../../engine/frames/activities.gen.ts';
import { PopupId } from '../../core/PopupId.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { WealBlindBoxElement } from '../blindbox/WealBlindBoxElement.ts';
import { activityPanel } from '../shared/looks.ts';
import { BaseWealElement } from './BaseWealElement.ts';
import { BaseWealPop } from './BaseWealPop.ts';
import { WealGrowthFundEntrance } from './WealGrowthFundEntrance.ts';

const size = [740, 1130] as const;
const TILE = [206, 206] as const;

function tile(popID: PopupId, frame: FrameName, name: readonly [string, string], type = BaseWealElement) {
  const btn = make(ButtonFixed);
  const redDot = node('red_dot', { active: false }, [picture('ui/dot'), make(Widget, { right: -6, top: -6 })]);
  const page_type = type === WealBlindBoxElement ? -1 : PAGE_TYPE.PAGE_TYPE_123;
  const element = Object.assign(make(type, { btn }), { popID, page_type, redDot });
  node(popID, { size: TILE }, [
    element,
    btn,
    sliced('ui/cell'),
    node('icon', { y: 24, size: [124, 124] }, [picture(frame)]),
    node('name', { y: -72, size: [186, 44] }, [
      label(textOf(name), { fontSize: 30, color: colors.brown, overflow: 'shrink' }),
    ]),
    redDot,
  ]);
  return element;
}

export default prefab(() => {
  const closeBtn = closeButton();
  const elements = [
    tile(PopupId.SEVEN_GIFT, 'hud/signin', ['七日签到', 'Check-in']),
    tile(PopupId.GAMEHUB, 'hud/club', ['游戏圈', 'Game Club']),
    tile(PopupId.BLIND_BOX, 'hud/blindbox', ['盲盒', 'Blind Boxes'], WealBlindBoxElement),
    tile(PopupId.AD_ACTIVE, 'hud/adverts', ['广告福利', 'Advert Gifts']),
    tile(PopupId.INVITE, 'hud/invite', ['邀请好友', 'Invite']),
    tile(PopupId.ITEM_SUPPLY, 'hud/power', ['物资补给', 'Supplies']),
    tile(PopupId.DAILY_BONUS, 'hud/packs', ['今日篮子', 'Baskets']),
    tile(PopupId.VIP_INFO, 'hud/vip', ['特权卡', 'VIP Cards']),
    tile(PopupId.GROWTH_FUND_POP, 'hud/fund', ['成长基金', 'Growth Fund'], WealGrowthFundEntrance),
  ];
  return node('weal_center', { size }, [
    make(BaseWealPop, { closeBtn, elements }),
    activityPanel({ look: 'welfare', size, title: ['福利中心', 'Gift Corner'], closeBtn }, [
      node(
        'tiles',
        { y: -182 },
        elements.map((element) => element.node),
      ),
    ]),
  ]);
});
