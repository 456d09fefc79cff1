import { PlatformConfig } from '../../../core/PlatformConfig.ts';
import { services } from '../../../core/services.ts';
import { Mask } from '../../../engine/Mask.ts';
import type { Node } from '../../../engine/Node.ts';
import { make, node, type Prefab, prefab } from '../../../engine/prefab.ts';
import { Sprite } from '../../../engine/Sprite.ts';
import { Layout } from '../../../engine/ui/Layout.ts';
import { PageView } from '../../../engine/ui/PageView.ts';
import { AdvertType } from '../../../net/schema/enums.ts';
import { E_storeGood, StoreGoodsReport } from '../../../report/StoreGoodsReport.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../../ui/i18n/languages.ts';
import { button, captionLook } from '../../../ui/widgets/button.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { picture } from '../../../ui/widgets/panel.ts';
import { label, text } from '../../../ui/widgets/text.ts';
import { advertGood } from '../../adverts/advertCells.ts';
import { cardBox, dailyDeal, SPECIAL, specialDeal } from '../../shelves/deals/cells.ts';
import { CoinPackHandler } from '../cells/CoinPackHandler.ts';
import { StoreSection } from '../StoreSection.ts';
import { BannerSection, validBanners } from './BannerSection.ts';
import { DailySection } from './DailySection.ts';
import gift_bag from './gift_bag.prefab.ts';
import { PacksSection } from './PacksSection.ts';
import { CELL, card, heightOf, price, section, stays, WIDTH } from './parts.ts';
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
  return section(i18nKeys.ESTATE_CARD_BOX, report, many(2, cardBox));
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

function packCell(): CoinPackHandler {
  const icon = make(Sprite);
  const count = label('', { fontSize: 38, color: colors.brown, overflow: 'shrink' });
  const buy = price();
  buy.icon.node.destroy();
  const off = label('', { fontSize: 28, outline: 0x95222f, overflow: 'shrink' });
  const offNode = node('first', { x: 88, y: 112, size: [104, 104] }, [
    picture('store/discount'),
    node('more', { angle: -10, size: [84, 40] }, off),
  ]);
  const handler = make(CoinPackHandler, {
    ...{ buyBtn: buy.button, priceLabel: buy.text, icon, countLabel: count[0], offNode, offLabel: off[0] },
  });
  card(handler, icon, count, buy, [offNode]);
  return handler;
}
const packs = (title: TextKey, currency: PacksSection['currency'], count: number) =>
  prefab(() => {
    const goods = many(count, packCell);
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
    ...{ name: 'special', goods: special, height: SPECIAL_HEIGHT },
    isOffered: () => !!services.dataManager.shopSpecialData?.Props.length,
  },
  { name: 'goods_two', goods: supply, height: heightOf(6), index: 2 },
  { name: 'goods_three', goods: valuables, height: heightOf(6) },
  {
    ...{ name: 'card_boxes', goods: cardBoxes, height: heightOf(2), index: 8 },
    isOffered: () => services.storeModule.cardBox.length > 0,
  },
  { name: 'adverts', goods: adverts, height: heightOf(3), isOffered: () => PlatformConfig.ADVERT },
  { name: 'goods_five', goods: packs(i18nKeys.STORE_TITLE_GOLD, 'silver', 3), height: heightOf(3), index: 3 },
  { name: 'goods_seven', goods: packs(i18nKeys.STORE_TITLE_AD_TICKETS, 'adTicket', 3), height: heightOf(3), index: 7 },
  { name: 'goods_six', goods: packs(i18nKeys.STORE_TITLE_DIAMOND, 'gold', 6), height: heightOf(6) },
];

export const storeSections = (): Node[] =>
  places.map(({ name, height, ...place }) =>
    node(name, { size: [WIDTH, height], anchor: [0.5, 1] }, [make(StoreSection, place)]),
  );
