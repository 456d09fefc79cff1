import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { CheckSigninRewardInfoRsp } from '../../net/schema/gen/gamesrv.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';

const DAY = 86_400;
const { Power, Gold, Diamond } = PropertyType;

/** Two days are claimed, and today is the third. */
const sample: Sample = () => {
  fillThings();
  const now = services.timeHolder.getTimeSec();
  const currency = (Type: PropertyType, Num: number) => ({ PropertyRewards: [{ Type, Num }] });
  const days = [currency(Power, 10), currency(Gold, 30), { ItemRewards: [{ ID: 301, Num: 1 }] }, currency(Power, 10)];
  const last = { ...currency(Diamond, 5), ItemRewards: [{ ID: 602, Num: 1 }] };
  const all = [...days, currency(Gold, 50), { ItemRewards: [{ ID: 303, Num: 1 }] }, last];
  services.sevenGiftModule.setSevenGiftsInfo(
    CheckSigninRewardInfoRsp.fromPartial({
      SignInReward: all.map((reward, i) => ({ Day: i + 1, ...reward })),
      EndTime: now + 7 * DAY,
      LastGetSignInRewardTime: now - DAY,
      Progress: 2,
      ADProgress: 1,
      UnlockStar: 2,
    }),
  );
};
export default sample;
