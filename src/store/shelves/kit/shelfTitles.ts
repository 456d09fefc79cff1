import { ShopShelfType } from '../../../net/schema/enums.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import type { ShopShelfTitleSpriteConfig } from './ShopShelfTitle.ts';

/** What the titles of shelves show. A shop with shelves of its own adds them here. */
export const shelfTitles: readonly ShopShelfTitleSpriteConfig[] = [
  {
    shelfType: ShopShelfType.ShopShelfTypeActShopActItem,
    spriteFrame: 'icon/memorial',
    name: i18nKeys.STORE_TITLE_ACT_ITEM,
  },
  {
    shelfType: ShopShelfType.ShopShelfTypeActShopSpecialItem,
    spriteFrame: 'icon/gift',
    name: i18nKeys.STORE_TITLE_VALUABLE,
  },
  {
    shelfType: ShopShelfType.ShopShelfTypeActMakeupGiftPack,
    spriteFrame: 'icon/gift',
    name: i18nKeys.STORE_ACT_GIFT_PACK,
  },
  {
    shelfType: ShopShelfType.ShopShelfTypeActMakeupItem,
    spriteFrame: 'icon/makeup',
    name: i18nKeys.STORE_TITLE_ACT_ITEM,
  },
  {
    shelfType: ShopShelfType.ShopShelfTypeActMakeupSpecialItem,
    spriteFrame: 'icon/gift',
    name: i18nKeys.STORE_TITLE_VALUABLE,
  },
  { shelfType: ShopShelfType.ShopShelfTypeActTreasure, spriteFrame: 'icon/gift', name: i18nKeys.STORE_TITLE_ACT_ITEM },
];
