import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { AdvertType, PropertyType } from '../../net/schema/enums.ts';
import type { TextPair } from '../../ui/i18n/textOf.ts';
import { StorePlace } from '../../ui/openStore.ts';

interface Row {
  readonly title: TextPair;
  /** below "textures/pop/ad_active/" */
  readonly icon?: string;
  readonly currency?: PropertyType;
  /** the row plays the video itself */
  readonly isDirect?: boolean;
  /** where else it can be watched; with neither, it is told only */
  readonly jump?: () => void;
}

const goTo = (id: PopupId, data = {}) => {
  services.popupManager?.closeById(PopupId.AD_ACTIVE);
  services.popupManager?.open(id, { data });
};

/** How the advert collection shows each kind of advert. */
export const AdActiveDef: { readonly [type: number]: Row } = {
  [AdvertType.AdvertTypePower]: {
    title: ['看广告领取体力', 'Watch to get energy'],
    currency: PropertyType.Power,
    isDirect: true,
  },
  [AdvertType.AdvertTypeCoolDown]: {
    title: ['看广告跳过冷却', 'Watch to skip a wait'],
    icon: 'ksp_icon_kengquejiasu',
  },
  [AdvertType.AdvertTypeBubbleThing]: {
    title: ['看广告解开气泡', 'Watch to open a bubble'],
    icon: 'ksp_icon_qipaonei',
  },
  [AdvertType.AdvertTypeUnlockThing]: {
    title: ['看广告清除蜘蛛网', 'Watch to clear a cobweb'],
    icon: 'ksp_icon_qingchu',
  },
  [AdvertType.AdvertTypeLimitedSale]: {
    title: ['看广告刷新售卖品', 'Watch to get new goods'],
    icon: 'ksp_icon_shangchengshuaxin',
    jump: () => goTo(PopupId.STORE, { index: StorePlace.SUPPLY }),
  },
  [AdvertType.AdvertTypeDailyBox]: {
    title: ['看广告领体力宝箱', 'Watch to get a lunch box'],
    icon: '103-1',
    isDirect: true,
  },
  [AdvertType.AdvertTypeDailyDiamond]: {
    title: ['看广告领钻石', 'Watch to get diamonds'],
    currency: PropertyType.Diamond,
    isDirect: true,
  },
  [AdvertType.AdvertTypeDailyGold]: {
    title: ['看广告领金币', 'Watch to get coins'],
    currency: PropertyType.Gold,
    isDirect: true,
  },
  [AdvertType.AdvertTypeSignInReward]: {
    title: ['再次领取签到奖励', 'Claim check-in again'],
    icon: 'c_icon_qiandao',
    jump: () => goTo(PopupId.SEVEN_GIFT),
  },
  [AdvertType.AdvertTypeShopSpecial]: {
    title: ['看广告领限量供应', 'Watch to get a special deal'],
    icon: 'c_icon_tehuilihe',
    jump: () => goTo(PopupId.STORE, { index: StorePlace.TOP }),
  },
};
