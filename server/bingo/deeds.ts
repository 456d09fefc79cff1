import { BingoTaskType, PropertyType } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import { producerLevel } from '../content/activities/bingo.ts';
import { amount, spentPower } from '../wallet/wallet.ts';

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

/** How much of what a kind of mission asks for the player has ever done. */
export function totalDone(account: Account, type: BingoTaskType, isNewbie: boolean): number {
  const { daysPlayed, spent, producersMerged, packsBought } = account;
  switch (type) {
    case BingoTaskType.BingoTaskDailySign:
      return daysPlayed;
    case BingoTaskType.BingoTaskPowerCount:
      return spentPower(account);
    case BingoTaskType.BingoTaskDiamondConsume:
      return spent[PropertyType.Diamond] ?? 0;
    case BingoTaskType.BingoTaskTypeCrystalConsume:
      return spent[PropertyType.Crystal] ?? 0;
    case BingoTaskType.BingoTaskTypeStarNum:
      return amount(account, PropertyType.Star);
    case BingoTaskType.BingoTaskTypeMergeProduce:
      return sum(
        Object.keys(producersMerged).map((level) =>
          Number(level) >= producerLevel(isNewbie) ? producersMerged[Number(level)]! : 0,
        ),
      );
    case BingoTaskType.BingoTaskTypePay:
      return sum(Object.values(packsBought).map(({ count }) => count));
    default:
      return 0;
  }
}
