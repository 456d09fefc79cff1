import { expect, test } from 'vitest';
import { PropertyType, UniPropType } from '../../../src/net/schema/enums.ts';
import { clubTasks } from '../social/club.ts';
import { adverts, floatingGift } from '../store/adverts.ts';
import { blindBoxPrizes, blindBoxSteps, FRIENDS_BOXES_A_DAY } from './blindBoxes.ts';
import { FREE_A_DAY, signInDays } from './welfare.ts';

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

test.each([
  [PropertyType.Power, FREE_A_DAY.power],
  [PropertyType.Diamond, FREE_A_DAY.diamonds],
])('the free offers of a day together bring no more than they should, in currency %i', (currency, most) => {
  const inProps = (props: readonly { Type?: number; ID?: number; Num?: number }[]) =>
    sum(props.map(({ Type, ID, Num = 0 }) => (Type === UniPropType.UniPropTypeProperty && ID === currency ? Num : 0)));
  const signIn = sum(
    signInDays.flatMap((day) => day.PropertyRewards!.map((own) => (own.Type === currency ? own.Num : 0))),
  );
  const perDay = [
    sum(adverts.map(({ times, Prop }) => (Prop?.Type === currency ? times * Prop.Num! : 0))),
    floatingGift.times * inProps(floatingGift.rewards),
    ((1 + FRIENDS_BOXES_A_DAY) * inProps(blindBoxPrizes)) / blindBoxPrizes.length,
    inProps(blindBoxSteps.map(({ Award }) => Award)),
    (2 * signIn) / signInDays.length,
    inProps(clubTasks.slice(1).flatMap(({ Rewards }) => Rewards)), // the first one pays once
  ];
  expect(sum(perDay)).toBeLessThanOrEqual(most);
});
