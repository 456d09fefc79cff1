import { CMD } from '../src/net/schema/CMD.ts';
import { errcode } from '../src/net/schema/errcode.ts';
import { Packet } from '../src/net/schema/gen/packet.ts';
import { findMsgConfig } from '../src/net/schema/messages.ts';
import type { Account, Answer } from './Account.ts';
import type { Accounts } from './Accounts.ts';
import type { calendar } from './activities/calendar.ts';
import type { Call, Rules } from './Call.ts';
import { startOfDay } from './days.ts';
import { LocalSocket } from './LocalSocket.ts';
import { Refusal } from './Refusal.ts';
import { findAnswer, keepAnswer } from './repeats.ts';
import { growPower } from './wallet/wallet.ts';

interface Options {
  accounts: Accounts;
  rules: Rules;
  newDay(call: Call): void;
  now: () => number;
  random: () => number;
  development: boolean;
  runOf: ReturnType<typeof calendar>;
  log: (...values: unknown[]) => void;
  logStep: (line: string) => void;
}

const GONE = { code: 4001, reason: 'logged in elsewhere' };

/** Carries frames between the players' sockets and the rules; each player has one socket at most. */
export class Gateway {
  private readonly sockets = new Map<Account, LocalSocket>();
  /** codes that the next requests of a command are refused with, whatever the rules say */
  readonly refusals = new Map<CMD, errcode[]>();

  constructor(private readonly options: Options) {}

  connect(url: string): LocalSocket {
    const socket = new LocalSocket();
    const found = this.options.accounts.ofToken(new URLSearchParams(url.split('?')[1]).get('token') ?? '');
    if (!found) {
      socket.end(1008, 'unknown token');
      return socket;
    }
    const { account, newest } = found;
    socket.open();
    if (!newest) {
      this.dismiss(socket);
      return socket;
    }
    // a client may have dropped its old socket without closing it
    this.sockets.get(account)?.end(1000, 'replaced');
    this.sockets.set(account, socket);
    socket.received = (frame) => {
      try {
        this.receive(account, socket, frame);
      } catch (error) {
        this.options.log('a frame without an answer', error);
      }
    };
    socket.left = () => {
      if (this.sockets.get(account) === socket) this.sockets.delete(account);
    };
    return socket;
  }

  /** The account has logged in anew, so whoever is connected has to go. */
  loggedIn(account: Account) {
    const socket = this.sockets.get(account);
    this.sockets.delete(account);
    if (socket) this.dismiss(socket);
  }

  /** Tells a player something, if he is here. */
  pushTo: (account: Account, ...push: Parameters<Call['push']>) => void = (account, command, body) => {
    const socket = this.sockets.get(account);
    if (socket) this.send(socket, command, 0, body);
  };

  /** Cuts all lines, as a stopping server does. */
  close() {
    for (const socket of this.sockets.values()) socket.end(1001, 'server stops');
    this.sockets.clear();
  }

  private dismiss(socket: LocalSocket) {
    this.send(socket, CMD.CMD_OTHER_DEVICE_LOGIN, 0, {});
    socket.end(GONE.code, GONE.reason);
  }

  private receive(account: Account, socket: LocalSocket, frame: Uint8Array) {
    // a frame that was under way when its socket was replaced
    if (this.sockets.get(account) !== socket) return;
    const packet = Packet.decode(frame);
    const request = this.read(packet);
    const { Cmd, Seq } = packet.Head!;
    const { now } = this.options;
    let answer: Answer | undefined = findAnswer(account, packet, now());
    if (!answer) {
      answer = this.answer(account, Cmd, request);
      keepAnswer(account, packet, answer, now());
    }
    this.options.accounts.save(account);
    this.send(socket, Cmd + 1, Seq + 1, answer.reply);
    for (const [command, body] of answer.pushes ?? []) this.send(socket, command, 0, body);
  }

  private read(packet: Packet) {
    const { config } = findMsgConfig(packet.Head?.Cmd ?? CMD.CMD_UNDEFINED);
    if (!config) throw new Error(`no request has the number ${packet.Head?.Cmd}`);
    return config[1].decode(packet.Body) as object;
  }

  private answer(account: Account, command: CMD, request: object): Answer {
    const { accounts, now, random, development, rules, log, logStep } = this.options;
    const forced = this.refusals.get(command)?.shift();
    const pushes: NonNullable<Answer['pushes']> = [];
    if (forced) return { reply: { Head: { Code: forced } }, pushes };

    const push: Call['push'] = (command, body) => pushes.push([command, body as object]);
    const before = JSON.stringify(account);
    const rule = rules[command as keyof Rules] as ((call: Call, request: object) => object) | undefined;
    try {
      if (!rule) throw new Refusal(errcode.ERR_ACTIVITIES_NOT_OPEN);
      growPower(account, now());
      const call: Call = {
        account,
        accounts,
        now: now(),
        random,
        development,
        push,
        logStep,
        runOf: (event) => this.options.runOf(event, call.now),
      };
      if (account.dayPlayed !== startOfDay(call.now)) this.beginDay(call);
      const reply = { Head: { Code: 0 }, ...rule(call, request) };
      growPower(account, now()); // it begins to grow with the request that spent some
      return { reply, pushes };
    } catch (error) {
      if (!(error instanceof Refusal && error.keepsChanges)) {
        Object.assign(account, JSON.parse(before));
        pushes.length = 0;
      }
      if (error instanceof Refusal) return { reply: { ...error.body, Head: { Code: error.code } }, pushes };
      log(`${CMD[command]} failed`, error);
      return { reply: { Head: { Code: errcode.ERR_SERVER_INTERNAL_ERROR } }, pushes };
    }
  }

  private beginDay(call: Call) {
    call.account.dayPlayed = startOfDay(call.now);
    call.account.daysPlayed++;
    this.options.newDay(call);
  }

  private send(socket: LocalSocket, Cmd: CMD, Seq: number, body: object) {
    const { config } = findMsgConfig(Cmd);
    if (!config) return;
    const [, message] = config;
    const Body = message.encode(message.fromPartial(body)).finish();
    socket.deliver(new Uint8Array(Packet.encode({ Head: { Cmd, Seq }, Body }).finish()));
  }
}
