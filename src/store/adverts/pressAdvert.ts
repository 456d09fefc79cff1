import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { refuse } from '../../ui/tips/refuse.ts';
import { AdState } from './AdState.ts';
import type { AdWrapper } from './AdWrapper.ts';
import type { NoAdvertParam } from './NoAdvertPop.ts';

/**
 * What each advert button does on a tap. Without a video the player may pay in its place. Over a slow line further taps
 * do nothing until the reward has come.
 * @param button shakes when there is no advert now
 * @param watch watches and claims the advert and gives the button's own reward; with true for diamonds
 */
export function pressAdvert(
  button: Node,
  wrapper: AdWrapper | null | undefined,
  watch: (useDiamonds: boolean) => Promise<unknown>,
): void {
  if (!wrapper || wrapper.isUnderWay) return;
  const { status } = wrapper;
  const play = async (useDiamonds: boolean) => {
    wrapper.isUnderWay = true;
    try {
      await watch(useDiamonds);
    } finally {
      wrapper.isUnderWay = false;
    }
  };
  if (status === AdState.IN_CD) refuse(button, i18nKeys.AD_STATUS_TIP_IN_CD);
  else if (status === AdState.OUT_OF_TIMES) refuse(button, i18nKeys.AD_STATUS_TIP_OUT_OF_TIMES);
  else if (status === AdState.READY_TO_PLAY || (status === AdState.AD_LOADING && wrapper.isSkipAd())) play(false);
  else if (status === AdState.AD_LOADING) {
    const param: NoAdvertParam = {
      cost: wrapper.data?.misc?.ReplaceDiamonds ?? 0,
      callbackBuy: play,
      callbackSkip() {
        wrapper.isSkipByTicket = true;
        play(false);
      },
    };
    services.popupManager?.open(PopupId.NO_ADVERT_POP, { data: { param } });
  }
}
