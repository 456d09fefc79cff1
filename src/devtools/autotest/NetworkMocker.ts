import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';
import type { CMD } from '../../net/schema/CMD.ts';
import {
  type DeepPartial,
  findMsgConfig,
  type Replies,
  type ReplyTo,
  type Requests,
} from '../../net/schema/messages.ts';

interface Registration {
  /** seconds */
  readonly delay: number;
  /** builds a new reply for each request */
  readonly make: () => unknown;
}

/** Stands in place of the game server's connection: what a test has registered answers, and nothing else does. */
export class NetworkMocker {
  /** by the request's command: the first one answers all requests */
  private readonly _onMap = new Map<CMD, Registration[]>();
  /** each answers one request, before those */
  private readonly _onceMap = new Map<CMD, Registration[]>();

  /** For the rest of the run. */
  enable(): void {
    const connect = () => services.eventMgr.emit(EVT.CS_LOGIN_SUCCESS);
    Object.assign(services.networkManager, {
      connect,
      reconnect: connect,
      isConnecting: () => false,
      isOpen: () => true,
      send: (command: CMD, body: unknown) => this.send(command, body),
    });
  }

  onCMD<C extends keyof Requests>(command: C, make: () => DeepPartial<ReplyTo<C>>, delay = 0): void {
    add(this._onMap, command, { delay, make });
  }
  onceCMD<C extends keyof Requests>(command: C, make: () => DeepPartial<ReplyTo<C>>, delay = 0): void {
    add(this._onceMap, command, { delay, make });
  }
  /** Brings a push. */
  dispatch<C extends keyof Replies>(command: C, message: DeepPartial<Replies[C]>): void {
    services.networkManager.agent.dispatch(command, whole(command, message));
  }

  private send(command: CMD, body: unknown): { getRsp(): Promise<unknown> | undefined } {
    const registration = this._onceMap.get(command)?.shift() ?? this._onMap.get(command)?.[0];
    if (!registration) {
      platform.print('warn', `not mocked request ${command} ${JSON.stringify(body)}`);
      return { getRsp: () => undefined };
    }
    const reply = whole(command + 1, registration.make());
    const delay = registration.delay * 1000;
    platform.after(delay, () => services.networkManager.agent.dispatch(command + 1, reply));
    return { getRsp: () => new Promise((resolve) => platform.after(delay, () => resolve(reply))) };
  }
}

/** On the wire, fields that are left out arrive with their defaults. */
const whole = (command: CMD, message: unknown): unknown =>
  findMsgConfig(command).config?.[1].fromPartial(message as object) ?? message;

function add(registrations: Map<CMD, Registration[]>, command: CMD, registration: Registration): void {
  registrations.set(command, [...(registrations.get(command) ?? []), registration]);
}
