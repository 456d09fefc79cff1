import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { DailyGiftPackModule } from '../../store/offers/DailyGiftPackModule.ts';

const always = () => true;

/** When the welfare centre shows each entry that may stand in it. */
export const WealPopAv: { readonly [id in PopupId]?: () => boolean } = {
  [PopupId.SEVEN_GIFT]: () => services.sevenGiftModule.isAvailable(),
  [PopupId.GAMEHUB]: always,
  [PopupId.BLIND_BOX]: () => services.moduleManager.blindBoxModule.isAvailable(),
  [PopupId.AD_ACTIVE]: () => services.adActiveModule.isBtnAvailable(),
  [PopupId.INVITE]: () => services.socialManager.isBtnAvailable(),
  [PopupId.ITEM_SUPPLY]: always,
  [PopupId.DAILY_BONUS]: () => DailyGiftPackModule.isAvailable(),
  [PopupId.VIP_INFO]: always,
  [PopupId.GROWTH_FUND_POP]: () => services.moduleManager.growthFundModule.isAvailable,
};
