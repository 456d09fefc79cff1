import { services } from '../../core/services.ts';
import { GOODS_TAG, GoodsType, type ShopShelfType } from '../../net/schema/enums.ts';
import { GoodsInfo } from '../../net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../net/schema/messages.ts';
import { sampleRewards } from '../../wallet/rewards/sampleRewards.ts';

/** Goods of one shelf for the development page. */
export const sampleGoods = (Type: ShopShelfType, goods: readonly DeepPartial<GoodsInfo>[]): GoodsInfo[] =>
  goods.map((good, Index) =>
    GoodsInfo.fromPartial({
      Type,
      Index,
      ClaimID: Index + 1,
      CountLeft: 1,
      Price: 8,
      GainType: GoodsType.GoodsTypeDiamond,
      Props: [sampleRewards[Index + 1]!],
      NextRefreshTime: services.timeHolder.getTimeSec() + 20_000,
      TagType: good.Label ? GOODS_TAG.GOODS_TAG_DISCOUNT : GOODS_TAG.GOODS_TAG_NORMAL,
      ...good,
    }),
  );
