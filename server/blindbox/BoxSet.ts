import { blindBoxPrizes } from '../content/activities/blindBoxes.ts';
import { startOfDay } from '../days.ts';
import { seededRandom, shuffled } from '../random.ts';

export const BOXES = 6;
/** milliseconds in which one more friend comes by */
const VISITS = 7_200_000;

/** A player's boxes of one day. Its prizes and the friends who aren't players follow from whose it is and the day. */
export interface BoxSet {
  owner: string;
  /** when the day began */
  day: number;
  /** when these friends began to come, 0 for not yet */
  visitedSince: number;
  /** who opened what, players only */
  openers: Record<number, string>;
}

export const newSet = (owner: string, now: number): BoxSet => ({
  owner,
  day: startOfDay(now),
  visitedSince: 0,
  openers: {},
});

/** The set of somebody who isn't a player. His friends begin to come between four and eighteen o'clock. */
export function madeUpSet(owner: string, now: number, openers: BoxSet['openers']): BoxSet {
  const set = newSet(owner, now);
  return { ...set, visitedSince: set.day + VISITS * (2 + 7 * chances(set)()), openers };
}

/** Numbers that stay the same for this set. */
const chances = ({ owner, day }: BoxSet) =>
  seededRandom([...`${owner} ${day}`].reduce((seed, sign) => (seed * 31 + sign.charCodeAt(0)) | 0, 7));

export const prizesOf = (set: BoxSet) => shuffled(blindBoxPrizes, chances(set)).slice(0, BOXES);

/** The boxes that are open by now. */
export function openBoxes(set: BoxSet, now: number): number[] {
  const opened = Object.keys(set.openers).map(Number);
  const visits = set.visitedSince ? Math.max(0, Math.floor((now - set.visitedSince) / VISITS)) : 0;
  const others = shuffled([...Array(BOXES).keys()], chances(set)).filter((box) => !opened.includes(box));
  return [...opened, ...others.slice(0, visits)];
}
