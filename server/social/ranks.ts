import { CMD } from '../../src/net/schema/CMD.ts';
import { CNRegion, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { RankInfo } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { weekAt } from '../activities/calendar.ts';
import { EstateUnit } from '../content/estate/estate.ts';
import { opensAt } from '../content/opensAt.ts';
import { nameOfPlayer } from '../content/social/otherPlayers.ts';
import { BEST_SHOWN, regionRewards } from '../content/social/starRanks.ts';
import { Refusal } from '../Refusal.ts';
import { seededRandom } from '../random.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { amount } from '../wallet/wallet.ts';
import { nameOf } from './profile.ts';
import { keepWeek, type RegionState, rankedRegions, regions } from './regions.ts';

const OTHERS = 1000;
const FRAMES = 8;
const ALL_STARS = EstateUnit.flatMap(({ Skins = [] }) => Skins)
  .flatMap(({ LevelConfigs = [] }) => LevelConfigs)
  .reduce((sum, { RewardStar = 0 }) => sum + RewardStar, 0);

/** A player whom the server makes up. Many have just begun, and few have nearly all stars. */
function other(i: number): RankInfo {
  const random = seededRandom(i * 7919 + 17);
  const star = opensAt.ranking + Math.floor((ALL_STARS - opensAt.ranking) * random() ** 2);
  return { rank: 0, star, name: nameOfPlayer(i), avatar: '', avatarframe: 1 + Math.floor(FRAMES * random()) };
}
const others = Array.from({ length: OTHERS }, (_, i) => other(i)).sort((a, b) => b.star - a.star);

/** The player's own entry, behind those who have as many stars. */
function ownEntry(account: Account): RankInfo {
  const star = amount(account, PropertyType.Star);
  const ahead = others.filter((other) => other.star >= star).length;
  return { rank: ahead + 1, star, name: nameOf(account), avatar: account.profile.avatar, avatarframe: account.frame };
}

/** The rankings by stars: of all players, and of the regions by what is earned there in a week. */
export const ranks: ServerFeature<RegionState> = {
  newState: () => ({ region: { current: 0, next: 0, week: 0, stars: 0, lastStar: 0 } }),
  newDay: keepWeek,
  rules: {
    [CMD.CMD_GET_GLOBAL_RANK_REQ]({ account }, { Limit, offset }) {
      const UnlockStar = opensAt.ranking;
      if (amount(account, PropertyType.Star) < UnlockStar) return { UnlockStar };
      const MyselfRank = ownEntry(account);
      const all = others.toSpliced(MyselfRank.rank - 1, 0, MyselfRank);
      const GlobalRank = all.slice(offset, offset + Math.min(Limit, BEST_SHOWN));
      return { UnlockStar, MyselfRank, GlobalRank: GlobalRank.map((entry, i) => ({ ...entry, rank: offset + i + 1 })) };
    },

    [CMD.CMD_GET_AREA_RANK_REQ](call) {
      keepWeek(call);
      const { account, now } = call;
      const { current, next, stars } = account.region;
      const AreaRank = rankedRegions(account, now);
      return {
        AreaRank,
        CurrentAreaID: current,
        NextAreaID: next,
        CurrentCanChange: current === next,
        MyselfAreaRank: AreaRank.find(({ AreaID }) => AreaID === current),
        PropertyReward: regionRewards,
        Contribution: stars,
        EndTime: weekAt(now).end,
      };
    },

    [CMD.CMD_CHANGE_USER_AREA_REQ](call, { AreaID }) {
      keepWeek(call);
      if (!regions.includes(AreaID)) throw new Refusal(errcode.ERR_BAD_REQUEST);
      const { region } = call.account;
      if (region.current === CNRegion.REGION_UNKNOWN) region.current = AreaID;
      region.next = AreaID;
      return {};
    },
  },
};
