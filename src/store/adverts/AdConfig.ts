import { AdvertType } from '../../net/schema/enums.ts';

/** The ad unit of each kind of advert in the mini-game runtime. */
export const AdConfig: { readonly [type: number]: string } = {
  [AdvertType.AdvertTypePower]: 'adunit-9a1d07e3f4c2b860',
  [AdvertType.AdvertTypeCoolDown]: 'adunit-7bc0e19f35a4d208',
  [AdvertType.AdvertTypeBubbleThing]: 'adunit-4f9e6a17d3b08c52',
  [AdvertType.AdvertTypeUnlockThing]: 'adunit-e0c5b8a13f47d92a',
  [AdvertType.AdvertTypeLimitedSale]: 'adunit-5d03c9f4a82e1b76',
  [AdvertType.AdvertTypeDailyBox]: 'adunit-a7e2c0b9d61f5384',
  [AdvertType.AdvertTypeDailyDiamond]: 'adunit-0f3d8c5a2e97b146',
  [AdvertType.AdvertTypeDailyGold]: 'adunit-8e4a1f6d09c73b25',
  [AdvertType.AdvertTypeSignInReward]: 'adunit-3b6c9e02a5f184d7',
  [AdvertType.AdvertTypeFloatGift]: 'adunit-f1a7d40c8b2e6953',
  [AdvertType.AdvertTypeShopSpecial]: 'adunit-6c20b5e8f9a13d47',
  [AdvertType.AdvertTypeBingoShop]: 'adunit-1d5f3a8c7e06b294',
  [AdvertType.AdvertTypeCardBoxShop]: 'adunit-c9b8e2f1a4d05763',
};
