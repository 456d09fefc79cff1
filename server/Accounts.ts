import { createHash, randomBytes, timingSafeEqual } from 'node:crypto';
import { joined } from '../src/net/schema/joined.ts';
import type { Account, Identity } from './Account.ts';
import { features } from './features.ts';
import { passTutorial } from './guides/guides.ts';

/** Where accounts outlive the server: texts by key. A `Map` will do for a test. */
export interface AccountStore {
  get(key: string): string | undefined;
  set(key: string, text: string): unknown;
  values(): Iterable<string>;
  readonly size: number;
}

const digest = (text: string) => createHash('sha256').update(text).digest('hex');
const FIRST_UID = 327;

const newStates = () => joined<object>(...features.map(({ newState }) => newState()));
const newAccount = (key: string, uid: string) => {
  const identity: Identity = {
    key,
    uid,
    tokens: [],
    nativeToken: '',
    loginDay: 0,
    isDayFirstLogin: false,
    daysPlayed: 0,
    dayPlayed: 0,
    answers: [],
    isInvited: false,
  };
  return joined<object>(identity, newStates()) as Account;
};

/**
 * All players. Neither open ids nor tokens are kept, only their digests. A token begins with its account's key, so
 * that the account is found also after a restart.
 */
export class Accounts {
  private readonly loaded = new Map<string, Account>();

  constructor(private readonly store: AccountStore) {}

  ofPlayer(openId: string): Account {
    const key = digest(openId);
    const known = this.load(key);
    if (known) return known;
    const account = newAccount(key, String(FIRST_UID + this.store.size));
    this.loaded.set(key, account);
    this.save(account);
    return account;
  }

  /** The player with this open id, if he has ever logged in. */
  find(openId: string): Account | undefined {
    return this.load(digest(openId));
  }

  /** The player with this id, by which others know him. */
  ofUid(uid: string): Account | undefined {
    for (const account of this.loaded.values()) if (account.uid === uid) return account;
    for (const text of this.store.values()) {
      const kept = text.includes(`"${uid}"`) && (JSON.parse(text) as Account);
      if (kept && kept.uid === uid) return this.load(kept.key);
    }
    return undefined;
  }

  /** Somebody who left the tutorial goes through it from the start, so he finds all as on his first day. */
  beginAnew(account: Account) {
    Object.assign(account, newStates());
  }

  /** The account that the token was given to, and whether it is still the account's newest. */
  ofToken(token: string): { account: Account; newest: boolean } | null {
    const account = this.load(token.split('.')[0]!);
    const index = account?.tokens.indexOf(digest(token)) ?? -1;
    return account && index >= 0 ? { account, newest: index === 0 } : null;
  }

  /** The account that a payment is for. */
  ofOrder(id: string): Account | undefined {
    return this.load(id.split('.')[0]!);
  }

  giveToken(account: Account) {
    const token = this.makeToken(account);
    account.tokens = [digest(token), ...account.tokens].slice(0, 10);
    return token;
  }

  /** What the native account service gives out, and the login asks for. */
  giveNativeToken(account: Account) {
    const token = this.makeToken(account);
    account.nativeToken = digest(token);
    return token;
  }

  hasNativeToken(openId: string, token: string) {
    const kept = this.load(digest(openId))?.nativeToken;
    return !!kept && timingSafeEqual(Buffer.from(digest(token)), Buffer.from(kept));
  }

  save(account: Account) {
    this.store.set(account.key, JSON.stringify(account));
  }

  private makeToken = (account: Account) => `${account.key}.${randomBytes(24).toString('hex')}`;

  private load(key: string) {
    let account = this.loaded.get(key);
    const text = account ? undefined : this.store.get(key);
    if (text) {
      const kept = JSON.parse(text) as Account;
      // features may have come since it was kept
      account = { ...passTutorial(newAccount(key, kept.uid)), ...kept };
      this.loaded.set(key, account);
    }
    return account;
  }
}
