import { GiftPackCategory, GiftPackStatus, PropertyType } from '../../src/net/schema/enums.ts';
import type { GiftPackInfo } from '../../src/net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../src/net/schema/messages.ts';
import type { Account } from '../Account.ts';
import { stages } from '../content/estate/places.ts';
import { findRow } from '../content/findRow.ts';
import { opensAt } from '../content/opensAt.ts';
import { chapterPacks, dailyPacks, packsInTurn, WELCOME_PACK } from '../content/store/offers.ts';
import { DAY, nextMidnight, startOfDay, toSeconds } from '../days.ts';
import { levelOf } from '../estate/units.ts';
import { timesBought } from '../purchases/timesBought.ts';
import { amount } from '../wallet/wallet.ts';

type Info = DeepPartial<GiftPackInfo>;

/** Ends are in milliseconds; 0 stands for an offer that the player hasn't seen yet, which doesn't end. */
export interface PackState {
  /** by category, which of its packs is offered, and how often that had been bought before */
  packTurns: Record<number, { place: number; before: number; end: number }>;
  welcomeEnd: number;
  /** the packs that completed chapters have started, by id */
  chapterPackEnds: Record<number, number>;
}

const LASTS = { inTurn: DAY, welcome: 2 * DAY, chapter: 2 * DAY };
const CHAPTER_PACKS_AT_ONCE = 2;

export const isOpen = (account: Account, feature: keyof typeof opensAt) =>
  amount(account, PropertyType.Star) >= opensAt[feature];
const isOver = (end: number, now: number) => end > 0 && end <= now;

const infoOf = (id: number, Status: GiftPackStatus, end: number, more: Info = {}): Info => {
  const { Category, Price } = findRow('GiftPack', id)!;
  const GiftPackConfig = { ID: id, Price };
  return { GiftPackId: id, GiftType: Category, Status, Expire: toSeconds(end), GiftPackConfig, ...more };
};
const begun = (end: number) => (end ? GiftPackStatus.Activated : GiftPackStatus.Inactivated);

/** The turn of a category; after a purchase or an end the next pack has it. */
function turnOf(account: Account, category: number, now: number) {
  const packs = packsInTurn[category]!;
  const begin = (place: number) => ({ place, before: timesBought(account, packs[place]!), end: 0 });
  account.packTurns[category] ??= begin(0);
  const turn = account.packTurns[category];
  const isBought = timesBought(account, packs[turn.place]!) > turn.before;
  if (isBought || isOver(turn.end, now)) account.packTurns[category] = begin((turn.place + 1) % packs.length);
  return account.packTurns[category]!;
}

const inTurn = (account: Account, now: number) =>
  Object.entries(packsInTurn).map(([category, packs]) => {
    const { place, end } = turnOf(account, Number(category), now);
    return infoOf(packs[place]!, begun(end), end);
  });

function welcome(account: Account, now: number): Info[] {
  const { welcomeEnd: end } = account;
  const isGone = isOver(end, now) || timesBought(account, WELCOME_PACK) > 0;
  return isGone || !isOpen(account, 'welcomePack') ? [] : [infoOf(WELCOME_PACK, begun(end), end)];
}

function daily(account: Account, now: number): Info[] {
  if (!isOpen(account, 'dailyPacks')) return [];
  const isBought = (id: number) => (account.packsBought[id]?.last ?? 0) >= startOfDay(now);
  return dailyPacks.map((id) =>
    infoOf(id, isBought(id) ? GiftPackStatus.Bought : GiftPackStatus.Activated, nextMidnight(now)),
  );
}

const ofChapters = (account: Account, now: number) =>
  chapterPacks.flatMap(({ id, gear, times }) => {
    const end = account.chapterPackEnds[id] ?? 0;
    const Purchases = timesBought(account, id);
    return end > now && Purchases < times ? [infoOf(id, GiftPackStatus.Activated, end, { Gear: gear, Purchases })] : [];
  });

/** All packs that are offered now; a client takes one that isn't named for gone. */
export const packInfos = (account: Account, now: number): Info[] => [
  ...inTurn(account, now),
  ...welcome(account, now),
  ...daily(account, now),
  ...ofChapters(account, now),
];

/** The player has seen an offer, and its time begins. */
export function activate(account: Account, id: number, now: number): Info | undefined {
  const find = () => packInfos(account, now).find(({ GiftPackId }) => GiftPackId === id);
  const info = find();
  if (info?.Status !== GiftPackStatus.Inactivated) return info;
  if (info.GiftType === GiftPackCategory.IceBreakGiftPack) account.welcomeEnd = now + LASTS.welcome;
  else account.packTurns[info.GiftType!]!.end = now + LASTS.inTurn;
  return find();
}

/** A completed chapter starts its pack, once. */
export function startChapterPack(account: Account, stage: number, chapter: number, now: number) {
  const pack = chapterPacks.find((pack) => pack.stage === stage && pack.chapter === chapter);
  if (!pack || account.chapterPackEnds[pack.id]) return;
  const landmark = stages[stage - 1]!.chapters[chapter - 1]!.places.at(-1)!;
  if (levelOf(account, landmark.id, 1) > 0 && ofChapters(account, now).length < CHAPTER_PACKS_AT_ONCE)
    account.chapterPackEnds[pack.id] = now + LASTS.chapter;
}
