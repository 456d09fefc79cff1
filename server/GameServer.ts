import type { CMD } from '../src/net/schema/CMD.ts';
import type { errcode } from '../src/net/schema/errcode.ts';
import { joined } from '../src/net/schema/joined.ts';
import type { HttpReply, HttpRequest, Line } from '../src/net/schema/transport.ts';
import { type AccountStore, Accounts } from './Accounts.ts';
import type { calendar } from './activities/calendar.ts';
import type { Call, Rules } from './Call.ts';
import { configFiles } from './config.ts';
import { features } from './features.ts';
import { Gateway } from './Gateway.ts';
import { answerLogin } from './login.ts';
import { settlePayment } from './purchases/payment.ts';
import { seededRandom } from './random.ts';
import type { ServerFeature } from './ServerFeature.ts';
import { startRules } from './start.ts';

interface Options {
  /** where accounts are kept; without it they go with the server */
  store?: AccountStore;
  /** milliseconds since 1970 */
  now?: () => number;
  seed?: number;
  /** a bare open id logs in, and players may give themselves currencies */
  development?: boolean;
  /** the events' calendar; without one no event runs */
  runOf?: ReturnType<typeof calendar>;
  /** more rules, or others */
  rules?: Rules;
  log?: (...values: unknown[]) => void;
  /** takes a line for each step on a board */
  logStep?: (line: string) => void;
}

/** Each command's rule; a command without one is refused. */
const rules = joined<Rules>(startRules, ...features.map((feature) => feature.rules));

const newDay = (call: Call) => {
  for (const feature of features as readonly ServerFeature<object>[]) feature.newDay?.(call);
};

const RECORDS_KEPT = 1000;

/** The whole game server: login, gateway, configuration files and the event log's collector, on any line. */
export class GameServer implements Line {
  readonly accounts: Accounts;
  /** the event log's last records */
  readonly records: Record<string, unknown>[] = [];
  private readonly gateway: Gateway;
  private readonly now: () => number;
  private readonly development: boolean;

  constructor(options: Options = {}) {
    this.accounts = new Accounts(options.store ?? new Map());
    this.now = options.now ?? Date.now;
    this.development = options.development ?? true;
    this.gateway = new Gateway({
      accounts: this.accounts,
      rules: { ...rules, ...options.rules },
      newDay,
      now: this.now,
      random: seededRandom(options.seed ?? 1),
      development: this.development,
      runOf: options.runOf ?? (() => null),
      log: options.log ?? (() => {}),
      logStep: options.logStep ?? (() => {}),
    });
  }

  async http({ method, url, body = '' }: HttpRequest): Promise<HttpReply> {
    const [, folder, file] = /\/(config|auth\/api|pay|report)\/([^/?]+)(\?|$)/.exec(url) ?? [];
    if (method === 'GET' && folder === 'config') {
      const bytes = configFiles().files.get(file!);
      return bytes ? { status: 200, bytes } : json(404, {});
    }
    if (method === 'POST' && folder === 'auth/api') {
      const { accounts, development } = this;
      const loggedIn = this.gateway.loggedIn.bind(this.gateway);
      const answer = answerLogin({ accounts, development, now: this.now(), loggedIn }, file!, body);
      return json(answer.status, answer.body);
    }
    if (method === 'POST' && folder === 'pay') {
      const { accounts, development, gateway } = this;
      return json(settlePayment({ accounts, development, now: this.now(), pushTo: gateway.pushTo }, body), {});
    }
    if (method === 'POST' && folder === 'report') return this.collect(body);
    return json(404, {});
  }

  openSocket(url: string) {
    return this.gateway.connect(url);
  }

  /** The next request of this command is refused with this code. */
  refuseNext(command: CMD, code: errcode) {
    this.gateway.refusals.set(command, [...(this.gateway.refusals.get(command) ?? []), code]);
  }

  /** Cuts all connections. */
  close() {
    this.gateway.close();
  }

  private collect(line: string): HttpReply {
    try {
      this.records.push(JSON.parse(line));
    } catch {
      return json(400, {});
    }
    if (this.records.length > RECORDS_KEPT) this.records.shift();
    return json(200, {});
  }
}

const json = (status: number, body: object): HttpReply => ({
  status,
  bytes: new TextEncoder().encode(JSON.stringify(body)),
});
