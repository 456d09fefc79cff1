import { services } from '../../core/services.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { PassLevelConfig } from '../../net/schema/gen/config.ts';
import { GetPassInfoRsp } from '../../net/schema/gen/gamesrv.ts';

const LEVELS = 30;
const currency = (ID: PropertyType, Num: number) => ({ Type: UniPropType.UniPropTypeProperty, ID, Num });

/** A season with thirty levels, of which so many are reached. */
export function samplePass(Level: number, IsPaid: boolean): void {
  const { dataManager, passportManager, timeHolder } = services;
  const rows = Array.from({ length: LEVELS }, (_, row) =>
    PassLevelConfig.fromPartial({
      Level: row,
      IsBigPrize: row % 10 === 9,
      FreeRewards: [currency(PropertyType.Gold, 10 * (row + 1))],
      PaidRewards: [currency(PropertyType.Diamond, 5 * (row + 1)), currency(PropertyType.Power, 60)],
    }),
  );
  if (!dataManager.tables.get('PassLevel')) dataManager.tables.set('PassLevel', rows);
  dataManager.property.star = 30;
  services.tableManager.AfterTableReadFeature.resolve();
  const now = timeHolder.getTimeSec();
  const claimed = Array.from({ length: Math.max(0, Level - 2) }, () => true);
  const info = GetPassInfoRsp.fromPartial({
    Level,
    IsPaid,
    Score: 25,
    MaxScore: 40,
    FreeClaimed: claimed,
    PaidClaimed: claimed,
    CurrConfig: { UnlockStar: 14, StartTS: now - 100_000, EndTS: now + 900_000, TurboDiamonds: 20, DailyScore: 60 },
  });
  passportManager.updateData(info);
  Object.assign(passportManager, { maxLevel: LEVELS, huges: [9, 19, 29], price: 6, label: '2' });
}
