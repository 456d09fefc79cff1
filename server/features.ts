import { activities } from './activities/activities.ts';
import { adverts } from './adverts/adverts.ts';
import { bingo } from './bingo/bingo.ts';
import { blindbox } from './blindbox/blindbox.ts';
import { board } from './board/board.ts';
import { bottle } from './bottle/bottle.ts';
import { cards } from './cards/cards.ts';
import { estate } from './estate/estate.ts';
import { fund } from './fund/fund.ts';
import { gallery } from './gallery/gallery.ts';
import { guides } from './guides/guides.ts';
import { jigsaw } from './jigsaw/jigsaw.ts';
import { mail } from './mail/mail.ts';
import { makeup } from './makeup/makeup.ts';
import { mall } from './mall/mall.ts';
import { memorial } from './memorial/memorial.ts';
import { offers } from './offers/offers.ts';
import { orders } from './orders/orders.ts';
import { party } from './party/party.ts';
import { passport } from './passport/passport.ts';
import { pets } from './pets/pets.ts';
import { power } from './power/power.ts';
import { purchases } from './purchases/purchases.ts';
import { redeem } from './redeem/redeem.ts';
import { shelves } from './shelves/shelves.ts';
import { signin } from './signin/signin.ts';
import { club } from './social/club.ts';
import { frames } from './social/frames.ts';
import { invites } from './social/invites.ts';
import { profile } from './social/profile.ts';
import { ranks } from './social/ranks.ts';
import { subscriptions } from './social/subscriptions.ts';
import { suits } from './suits/suits.ts';
import { treasure } from './treasure/treasure.ts';
import { vip } from './vip/vip.ts';
import { wallet } from './wallet/wallet.ts';

/**
 * All features. A new one gets a folder that exports a `ServerFeature`, and a line here: its rules, its state and its part
 * of the player's record then are the server's.
 */
export const features = [
  pets, // a skin may bring power with a login, so it comes before the wallet tells the totals
  passport,
  guides,
  wallet,
  board,
  orders,
  estate,
  redeem,
  mail,
  blindbox,
  cards,
  invites,
  profile,
  frames,
  ranks,
  club,
  subscriptions,
  purchases,
  adverts,
  mall,
  activities,
  memorial,
  makeup,
  treasure,
  bingo,
  jigsaw,
  offers,
  shelves,
  power,
  vip,
  signin,
  fund,
  bottle,
  suits,
  party,
  gallery,
] as const;
