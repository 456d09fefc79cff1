/*
 * Shows the rankings filled with invented players and regions, opened at one of the three tabs.
 * The services are altered first, so that what the popup loads is answered by events with the data
 * made here. Then the popup is taken through onBeforeOpen, onInit and onOpened, in that order.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { RankPop } from './RankPop.ts';
import type { RankTab } from './rankTabs.ts';

const names = ['Momo Tea', 'Leo', 'Mimi Cat', '一位名字特别特别长的玩家', 'Felix Moon'];

const show =
  (tab: RankTab): Sample =>
  (root) => {
    const { eventMgr, rankModule, socialManager, timeHolder } = services;
    // Stars fall from 197 to 98, so the list is already in order; the five names repeat, and the
    // frames run from 1 to 8.
    const players = Array.from({ length: 100 }, (_, i) => ({
      rank: i + 1,
      star: 197 - i,
      name: names[i % names.length]!,
      avatar: '',
      avatarframe: 1 + (i % 8),
    }));
    const areas = Array.from({ length: 34 }, (_, i) => ({ AreaID: i + 1, Star: 612 - 11 * i, Rank: i + 1 }));
    const reward = [60, 40, 20].map((Num) => ({ Type: PropertyType.Diamond, Num }));
    const end = timeHolder.getTimeSec() + 200_000;
    Object.assign(socialManager, { checkAndAuthUserInfoAsync: async () => [true, {}] });
    Object.assign(rankModule, {
      // The own entry copies the eighth player but has rank 1001, the first at which the row shows
      // outOfRankNode in place of a number.
      loadGlobalRank: async () =>
        eventMgr.emit(EVT.GLOBAL_RANK_DATA_UPDATED, [players, { ...players[7]!, rank: 1001 }]),
      loadAreaRank: async () =>
        eventMgr.emit(EVT.AREA_RANK_DATA_UPDATED, [areas, areas[2]!, 3, 5, true, 12, reward, [], end]),
    });
    const popup = root.getComponent(RankPop)!;
    popup.onBeforeOpen();
    popup.onInit({ param: { tab } });
    popup.onOpened();
  };
export default show('global');
export const area = show('area');
export const friend = show('friend');
