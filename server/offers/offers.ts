import { CMD } from '../../src/net/schema/CMD.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { producerLevels } from '../content/store/offers.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { activate, type PackState, packInfos, startChapterPack } from './packs.ts';
import { heldOffers, infoOf, offerProducer, type ProducerState } from './producers.ts';

/** seconds after a merge, in which the player sees what he has made */
const Delay = 2;

export const offers: ServerFeature<PackState & ProducerState> = {
  newState: () => ({
    packTurns: {},
    welcomeEnd: 0,
    chapterPackEnds: {},
    producerOffers: [],
    producerOfferDay: 0,
  }),
  rules: {
    [CMD.CMD_GET_USER_GIFT_PACK_REQ]: ({ account, now }) => ({ GiftPackInfo: packInfos(account, now) }),

    [CMD.CMD_ACTIVATE_GIFT_PACK_REQ]({ account, now }, { GiftPackId }) {
      const GiftPackInfo = activate(account, GiftPackId, now);
      if (!GiftPackInfo) throw new Refusal(errcode.ERR_GIFT_PACK_NOT_FOUND);
      return { GiftPackInfo };
    },

    [CMD.CMD_CHAPTER_COMPLETED_REQ]({ account, now }, { StageID, ChapterID }) {
      startChapterPack(account, StageID, ChapterID, now);
      return { GiftPacks: packInfos(account, now) };
    },

    [CMD.CMD_PRODUCER_PACK_STATUS_REQ]: ({ account, now }) => ({
      Config: { MaxCount: 1, Delay, LvMin: producerLevels.min, LvMax: producerLevels.max },
      Items: heldOffers(account, now).map(infoOf),
    }),

    [CMD.CMD_PRODUCER_PACK_TRIGGER_REQ]({ account, now }, { ThingID }) {
      const offer = offerProducer(account, ThingID, now);
      return offer ? { Item: infoOf(offer) } : {};
    },
  },
};
