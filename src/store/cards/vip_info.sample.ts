import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { GetUserVIPInfoRsp } from '../../net/schema/gen/gamesrv.ts';

const { Diamond, Power, AdvertTicket } = PropertyType;
const DAY = 86_400;

/** Tells of both cards: how many days each still runs. */
export function sampleCards(week: number, month: number): void {
  const { eventMgr, moduleManager, timeHolder } = services;
  const end = (days: number) => ({ EndTime: days && timeHolder.getTimeSec() + days * DAY + 60 });
  const reply = GetUserVIPInfoRsp.fromPartial({
    UserVIPWeekStatus: end(week),
    VIPWeekInfo: {
      ID: 1,
      Price: 3,
      PaidReward: [{ Type: Diamond, Num: 60 }],
      DailyReward: [{ Type: Power, Num: 100 }],
      ExEquityParam: 20,
    },
    UserVIPMonthStatus: end(month),
    VIPmonthInfo: {
      ID: 2,
      Price: 12,
      PaidReward: [{ Type: Diamond, Num: 300 }],
      DailyReward: [
        { Type: Diamond, Num: 50 },
        { Type: AdvertTicket, Num: 2 },
      ],
    },
  });
  const { vip7Info, vip30Info } = moduleManager.vipModule;
  vip7Info.initialize(reply.UserVIPWeekStatus, reply.VIPWeekInfo);
  vip30Info.initialize(reply.UserVIPMonthStatus, reply.VIPmonthInfo);
  eventMgr.emit(EVT.VIP_STATUS_CHANGED, undefined);
}

const sample: Sample = () => sampleCards(0, 12);
export default sample;
