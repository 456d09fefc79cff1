import { PlatformConfig } from '../../../core/PlatformConfig.ts';
import { services } from '../../../core/services.ts';
import { Mask } from '../../../engine/Mask.ts';
import type { Node } from '../../../engine/Node.ts';
import { make, node, type Prefab, prefab } from '../../../engine/prefab.ts';
import { Layout } from '../../../engine/ui/Layout.ts';
import { PageView } from '../../../engine/ui/PageView.ts';
import { AdvertType } from '../../../net/schema/enums.ts';
import { E_storeGood, StoreGoodsReport } from '../../../report/StoreGoodsReport.ts';
import { ButtonFixed } from '../../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../../ui/i18n/languages.ts';
import { StorePlace } from '../../../ui/openStore.ts';
import { button, captionLook } from '../../../ui/widgets/button.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { picture, sliced } from '../../../ui/widgets/panel.ts';
import { priceButton } from '../../../ui/widgets/price.ts';
import { label, text } from '../../../ui/widgets/text.ts';
import { advertGood } from '../../adverts/advertCells.ts';
import { COLUMN, vipColumn } from '../../cards/columnParts.ts';
import { VipHandler } from '../../cards/VipHandler.ts';
import { VIP_TYPE } from '../../cards/VipInfo.ts';
import { MorePowerHandler } from '../../power/MorePowerHandler.ts';
import { cardBox, dailyDeal, SPECIAL, specialDeal } from '../../shelves/deals/cells.ts';
import { StoreSection } from '../StoreSection.ts';
import { BannerSection, validBanners } from './BannerSection.ts';
import { coinPackCell } from './coinPackCell.ts';
import { DailySection } from './DailySection.ts';
import gift_bag from './gift_bag.prefab.ts';
import { PacksSection } from './PacksSection.ts';
import { CELL, heightOf, section, stays, WIDTH } from './parts.ts';
import { SupplySection } from './SupplySection.ts';
import { dailyCell, supplyCell, valuableCell } from './thingCells.ts';
import { ValuablesSection } from './ValuablesSection.ts';

const BANNER = 290;
const SPECIAL_HEIGHT = heightOf(0) + SPECIAL[1] + 4;
const many = <T>(count: number, build: (i: number) => T): T[] => Array.from({ length: count }, (_, i) => build(i));

const banners = prefab(() => {
  const pages = node('pages', { size: [0, 264] }, [make(Layout, { kind: 'row', grows: true })]);
  const page = make(PageView, { content: pages });
  const dots = many(3, (i) => {
    const on = node('on', { size: [22, 22] }, [picture('ui/ring_fill')]);
    return { on, node: node(`${i}`, { x: (i - 1) * 30, size: [22, 22] }, [picture('ui/ring_back'), on]) };
  });
  return node('banners', { size: [WIDTH, BANNER], anchor: [0.5, 1] }, [
    make(BannerSection, { page, giftBag: gift_bag, dots }),
    node('page', { y: -134, size: [WIDTH, 264] }, [page, node('view', { size: [WIDTH, 264] }, [make(Mask), pages])]),
    node(
      'dots',
      { y: -276 },
      dots.map(({ node }) => node),
    ),
  ]);
});

const advert = (advertType: AdvertType) => advertGood('advert', { size: CELL, advertType });

const daily = prefab(() => {
  const [good, time] = [dailyCell(), stays(60)];
  return section(
    i18nKeys.STORE_TITLE_DAILY_FREE,
    make(DailySection, { good, time }),
    [good, dailyDeal(), advert(AdvertType.AdvertTypeDailyBox)],
    [time.node],
  );
});

const special = prefab(() => {
  const made = section(i18nKeys.STORE_TITLE_SPECIAL, null, []);
  const deal = specialDeal().node;
  made.height = SPECIAL_HEIGHT;
  Object.assign(deal, { y: SPECIAL[1] / 2 + 14 - SPECIAL_HEIGHT, width: WIDTH });
  made.add(deal);
  return made;
});

const adverts = prefab(() =>
  section(
    i18nKeys.COMMON_FREE,
    null,
    [AdvertType.AdvertTypePower, AdvertType.AdvertTypeDailyGold, AdvertType.AdvertTypeDailyDiamond].map(advert),
  ),
);

const cardBoxes = prefab(() => {
  const report = make(StoreGoodsReport, { goods: E_storeGood.cardBox });
  return section(i18nKeys.ESTATE_CARD_BOX, report, [...many(2, cardBox), advert(AdvertType.AdvertTypeCardBoxShop)]);
});

const supply = prefab(() => {
  const [goods, time] = [many(6, supplyCell), stays(-20)];
  const refresh = button(
    'refresh',
    { x: 262, y: 6, color: 'blue', size: [180, 72] },
    text(i18nKeys.COMMON_REFRESH, captionLook('blue', 30)),
  );
  const logic = make(SupplySection, { goods, time, refreshBtn: refresh });
  const made = section(i18nKeys.STORE_TITLE_LIMITED, logic, goods, [time.node, refresh.node]);
  made.attach(make(StoreGoodsReport, { goods: E_storeGood.limitedSale }));
  return made;
});

const valuables = prefab(() => {
  const [goods, time] = [many(7, valuableCell), stays(60)];
  const made = section(i18nKeys.STORE_TITLE_VALUABLE, make(ValuablesSection, { goods, time }), goods, [time.node]);
  made.attach(make(StoreGoodsReport, { goods: E_storeGood.valuables }));
  return made;
});

/** Power for diamonds, in one wide cell. */
const POWER_HEIGHT = heightOf(0) + 150;
const power = prefab(() => {
  const [icon, value] = [picture('property/3-12'), label('', { fontSize: 46, color: colors.brown, align: 'left' })];
  const price = label('', captionLook('green', 38));
  const buyBtn = priceButton('exchange', { x: 226, size: [250, 96], color: 'green' }, [picture('property/5-1'), price]);
  const handler = make(MorePowerHandler, { icon, value, price, buyBtn });
  const made = section(i18nKeys.STORE_TITLE_POWER, null, []);
  made.height = POWER_HEIGHT;
  made.add(
    node('power', { y: 76 - POWER_HEIGHT, size: [WIDTH, 136] }, [
      handler,
      sliced('ui/cell'),
      node('icon', { x: -286, size: [104, 104] }, [icon]),
      node('value', { x: -210, y: 2, anchor: [0, 0.5] }, value),
      buyBtn.node,
    ]),
  );
  return made;
});

const CARDS_HEIGHT = COLUMN[1] + 16;
const CARD = (WIDTH - 16) / 2;
const cards = prefab(() => {
  const shown = [VIP_TYPE.DAYS_30, VIP_TYPE.DAYS_7].map((type, i) => {
    const help = make(ButtonFixed);
    const card = vipColumn(type, { x: (i - 0.5) * (CARD + 16), y: -CARDS_HEIGHT / 2 }, { showsTerm: true }, CARD);
    card.add(node('help', { x: CARD / 2 - 40, y: COLUMN[1] / 2 - 40, size: [52, 52] }, [help, picture('ui/info')]));
    return { card, help };
  });
  return node('cards', { size: [WIDTH, CARDS_HEIGHT], anchor: [0.5, 1] }, [
    make(VipHandler, { helpBtns: shown.map(({ help }) => help) }),
    make(StoreGoodsReport, { goods: E_storeGood.vip }),
    ...shown.map(({ card }) => card),
  ]);
});

const packs = (title: TextKey, currency: PacksSection['currency'], count: number) =>
  prefab(() => {
    const goods = many(count, coinPackCell);
    return section(title, make(PacksSection, { currency, goods }), goods);
  });

interface Place {
  name: string;
  goods: Prefab;
  height: number;
  /** the number by which openers ask for it */
  index?: number;
  /** whether it has a place in the store now */
  isOffered?: () => boolean;
}

/** The store from top to bottom. Diamonds come last: openers who ask for them scroll to the end. */
const places: readonly Place[] = [
  { name: 'banners', goods: banners, height: BANNER, isOffered: () => validBanners().length > 0 },
  { name: 'goods_one', goods: daily, height: heightOf(3) },
  {
    name: 'special',
    goods: special,
    height: SPECIAL_HEIGHT,
    isOffered: () => !!services.dataManager.shopSpecialData?.Props.length,
  },
  { name: 'goods_two', goods: supply, height: heightOf(6), index: StorePlace.SUPPLY },
  { name: 'goods_three', goods: valuables, height: heightOf(6) },
  {
    name: 'card_boxes',
    goods: cardBoxes,
    height: heightOf(3),
    index: StorePlace.CARD_BOXES,
    isOffered: () => services.moduleManager.cardCollectModule.isUnlock,
  },
  { name: 'cards', goods: cards, height: CARDS_HEIGHT, isOffered: () => PlatformConfig.GIFT_PACK },
  { name: 'adverts', goods: adverts, height: heightOf(3), isOffered: () => PlatformConfig.ADVERT },
  { name: 'power', goods: power, height: POWER_HEIGHT, isOffered: () => !!services.energyModule.quickPayInfo },
  {
    name: 'goods_five',
    goods: packs(i18nKeys.STORE_TITLE_GOLD, 'silver', 3),
    height: heightOf(3),
    index: StorePlace.GOLD,
  },
  {
    name: 'goods_seven',
    goods: packs(i18nKeys.STORE_TITLE_AD_TICKETS, 'adTicket', 3),
    height: heightOf(3),
    index: StorePlace.TICKETS,
  },
  { name: 'goods_six', goods: packs(i18nKeys.STORE_TITLE_DIAMOND, 'gold', 6), height: heightOf(6) },
];

export const storeSections = (): Node[] =>
  places.map(({ name, height, ...place }) =>
    node(name, { size: [WIDTH, height], anchor: [0.5, 1] }, [make(StoreSection, place)]),
  );
