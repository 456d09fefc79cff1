import { CMD } from '../../src/net/schema/CMD.ts';
import { GOODS_TAG, GoodsType, PropertyType, type ShopShelfType, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { GoodsInfo } from '../../src/net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../src/net/schema/messages.ts';
import type { Account } from '../Account.ts';
import { useRight } from '../adverts/rights.ts';
import type { Call } from '../Call.ts';
import { findRow } from '../content/findRow.ts';
import { packProps } from '../content/store/packFormat.ts';
import { toSeconds } from '../days.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { allTotals, pay } from '../wallet/pay.ts';
import { change } from '../wallet/wallet.ts';
import type { Good, Period, Shop } from './Shop.ts';
import { shops } from './shops.ts';
import { countLeft, findGood, isOut, priceOf, type ShelvesState, timesSold } from './stock.ts';

const CURRENCIES: { readonly [gain: number]: PropertyType } = {
  [GoodsType.GoodsTypeGold]: PropertyType.Gold,
  [GoodsType.GoodsTypeDiamond]: PropertyType.Diamond,
  [GoodsType.GoodsTypeCrystal]: PropertyType.Crystal,
};

function infoOf(account: Account, shop: Shop, good: Good, period: Period): DeepPartial<GoodsInfo> {
  const pack = good.pack ? findRow('GiftPack', good.pack) : undefined;
  const [first] = good.props ?? [];
  const thing = first?.Type === UniPropType.UniPropTypeThing ? `thing.${first.ID}` : '';
  const label = `${good.before ?? pack?.Label ?? good.discount ?? ''}`;
  return {
    Type: good.shelf,
    Index: good.index,
    ClaimID: good.id,
    GiftPackId: good.pack,
    Name: pack?.Name ?? good.name ?? thing,
    Description: pack?.Description,
    Props: pack ? packProps(pack) : good.props,
    GainType: good.gain,
    Price: pack?.Price ?? priceOf(account, good, period),
    CountLeft: countLeft(account, shop, good, period),
    Label: label,
    TagType: label ? GOODS_TAG.GOODS_TAG_DISCOUNT : GOODS_TAG.GOODS_TAG_NORMAL,
    NextRefreshTime: good.isOnce ? 0 : toSeconds(period.end),
  };
}

function goodsOf(call: Call, asked: ReadonlySet<ShopShelfType>) {
  return shops.flatMap((shop) => {
    const period = shop.period(call.account, call.now);
    if (!period) return [];
    return shop.goods
      .filter((good) => (asked.has(shop.all) || asked.has(good.shelf)) && isOut(call.account, shop, good, period))
      .map((good) => infoOf(call.account, shop, good, period));
  });
}

export const shelves: ServerFeature<ShelvesState> = {
  newState: () => ({ goodsSold: {}, shelvesFilled: {} }),
  rules: {
    [CMD.CMD_GET_GOODS_INFO_REQ]: (call, { Type, Types }) => ({
      Goods: goodsOf(call, new Set(Types.length && !Type ? Types : [Type, ...Types])),
    }),

    [CMD.CMD_EXCHANGE_SHOP_GOODS_REQ](call, { Type, ClaimID }) {
      const { account } = call;
      const { shop, good, period } = findGood(call, Type, ClaimID);
      // an advert watched before midnight pays for the deal that it was watched for
      const isThere = good.advert || isOut(account, shop, good, period);
      if (good.pack || !isThere || !countLeft(account, shop, good, period))
        throw new Refusal(errcode.ERR_GOODS_INFO_NOT_FOUND);
      if (good.advert) useRight(account, good.advert);
      const currency = CURRENCIES[good.gain];
      if (currency) change(account, currency, -priceOf(account, good, period));
      account.goodsSold[good.id] = timesSold(account, good) + 1;
      const { RewardProps } = pay(account, good.props ?? []);
      return { RewardProps, CurrProps: allTotals(account, RewardProps) };
    },
  },
};
