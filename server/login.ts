import type { AutoLoginReq, AutoLoginRsp, LoginReq, LoginRsp, WxLoginReq } from '../src/net/schema/auth.ts';
import type { Account } from './Account.ts';
import type { Accounts } from './Accounts.ts';
import { returnRights } from './adverts/rights.ts';
import { startOfDay } from './days.ts';
import { hasPassedTutorial, passTutorial } from './guides/guides.ts';
import { countInvitation } from './social/invites.ts';

// The login service. In development mode an open id alone logs in, so that anybody can try the game with a name that
// they make up. No other server may accept that: there, "applogin" needs the token that the native account service
// gave out, and "wxlogin" has no proof to offer yet and is refused.

interface LoginService {
  accounts: Accounts;
  development: boolean;
  now: number;
  /** the account begins anew somewhere, so an older connection ends */
  loggedIn(account: Account): void;
}

type Answer = { status: number; body: object };
const refused: Answer = { status: 403, body: {} };

function begin({ accounts, now, loggedIn }: LoginService, account: Account) {
  account.isDayFirstLogin = account.loginDay !== startOfDay(now);
  account.loginDay = startOfDay(now);
  account.answers = [];
  returnRights(account, now);
  if (!hasPassedTutorial(account)) accounts.beginAnew(account);
  accounts.save(account);
  loggedIn(account);
}

function login(service: LoginService, openId: unknown, isProven: (openId: string) => boolean): Answer {
  if (typeof openId !== 'string' || !openId || !isProven(openId)) return refused;
  const account = service.accounts.ofPlayer(openId);
  const body: LoginRsp = { Timestamp: service.now, Audit: false, Token: service.accounts.giveToken(account) };
  begin(service, account);
  return { status: 200, body };
}

const calls: Record<string, (service: LoginService, request: never) => Answer> = {
  applogin: (service, { Openid, Token }: LoginReq) =>
    login(service, Openid, (openId) =>
      Token ? service.accounts.hasNativeToken(openId, String(Token)) : service.development,
    ),

  wxlogin(service, { openid, param }: WxLoginReq) {
    const isNew = !service.accounts.find(String(openid));
    const answer = login(service, openid, () => service.development);
    if (isNew && answer !== refused) countInvitation(service.accounts, service.accounts.ofPlayer(openid), param);
    return answer;
  },

  autologin(service, { Token }: AutoLoginReq) {
    const found = service.accounts.ofToken(String(Token));
    const body: AutoLoginRsp = { Timestamp: service.now, Audit: false, Success: !!found?.newest };
    if (found?.newest) begin(service, found.account);
    return { status: 200, body };
  },

  /** Stands in for the native account service: whoever names an open id gets its token. */
  nativelogin(service, { Openid }: Pick<LoginReq, 'Openid'>) {
    if (!service.development || typeof Openid !== 'string' || !Openid) return refused;
    const account = service.accounts.ofPlayer(Openid);
    const Token = service.accounts.giveNativeToken(account);
    service.accounts.save(account);
    return { status: 200, body: { Token } };
  },

  /** Lets developers and tests begin behind the tutorial. */
  passtutorial({ accounts, development }, { Openid }: Pick<LoginReq, 'Openid'>) {
    if (!development || typeof Openid !== 'string' || !Openid) return refused;
    accounts.save(passTutorial(accounts.ofPlayer(Openid)));
    return { status: 200, body: {} };
  },
};

export function answerLogin(service: LoginService, call: string, body: string): Answer {
  if (!Object.hasOwn(calls, call)) return { status: 404, body: {} };
  let request: unknown;
  try {
    request = JSON.parse(body);
  } catch {
    return { status: 400, body: {} };
  }
  if (typeof request !== 'object' || !request) return { status: 400, body: {} };
  return calls[call]!(service, request as never);
}
