import { PropertyType } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import { currency } from '../content/rewards.ts';
import { letterKey, letters } from '../content/social/letters.ts';
import { DAY } from '../days.ts';
import { levelOf } from '../estate/units.ts';
import { addMail } from './mails.ts';

type Letter = (typeof letters)[number];

const currencies = { power: PropertyType.Power, gold: PropertyType.Gold, diamond: PropertyType.Diamond };
const propsOf = ({ gift }: Letter) =>
  Object.entries(gift).map(([name, Num]) => currency(currencies[name as keyof typeof currencies], Num));

function isDue({ isInvited, lettersSent, lastVisit }: Account, { when }: Letter, now: number): boolean {
  if (when === 'invited') return isInvited;
  const begun = lettersSent['letter.welcome'] ?? now;
  if (when === 'rain') return now - begun >= 2 * DAY;
  if (when === 'return') return lastVisit > 0 && now - lastVisit >= 3 * DAY;
  return true;
}

/** Sends the letters whose time has come, and tells whether there were any. The postman comes with the arch. */
export function sendLetters(account: Account, now: number): boolean {
  const due = letters.filter((letter) => {
    if (!levelOf(account, 'arch', 1)) return false;
    if (letter.when !== 'return' && letterKey(letter) in account.lettersSent) return false;
    return letter.after ? levelOf(account, letter.after, 1) > 0 : isDue(account, letter, now);
  });
  account.lastVisit = now;
  for (const letter of due) {
    const title = letterKey(letter);
    account.lettersSent[title] = now;
    addMail(account, now, title, propsOf(letter), !letter.after);
  }
  return due.length > 0;
}
