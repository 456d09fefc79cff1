import { platform } from '../../engine/platform.ts';
import { Feature } from '../async/Feature.ts';
import { EVT } from '../EVT.ts';
import type { NativeEvent } from '../events/Payloads.ts';
import { Logger } from '../Logger.ts';
import { services } from '../services.ts';
import { TCContext } from '../TCContext.ts';

/** What a destination answers. */
type NativeAnswer = readonly [isSuccess: boolean, ret: unknown, error: string, stack: string];
type NativeHandler = (data: unknown) => Promise<NativeAnswer>;

interface Message {
  type: string;
  destination?: string;
  request_id?: number;
  data?: unknown;
  event?: string;
  is_success?: boolean;
  ret?: unknown;
  error?: string;
  stack?: string;
}

const SECRETS = new Set(['token', 'openid']);
const withoutSecrets = (message: object) =>
  JSON.stringify(message, (key, value) => (SECRETS.has(key) ? undefined : value));

/** Requests, answers and events between the game and the native layer, each a JSON text. */
export class NativeBridge {
  private static requestIdSeq = 1;
  private readonly logger = new Logger('NativeBridge');
  private readonly waitingCallbackMap = new Map<number, (answer: NativeAnswer) => void>();
  private readonly destinationMap = new Map<string, NativeHandler>();

  static get instance(): NativeBridge {
    return TCContext.singletonPlainClass(NativeBridge);
  }

  constructor() {
    if (platform.native) platform.native.receive = (text) => this.whenReceived(text);
    this.logger.debug('NativeBridge constructed');
  }

  /** Gives what the native side returns. With a time-out of 0 nobody waits. */
  async asyncRequest<T = unknown>(destination: string, data: unknown, timeoutSeconds = 60): Promise<T> {
    if (!platform.native) throw new Error('there is no native layer');
    const id = NativeBridge.requestIdSeq++;
    const gate = new Feature<NativeAnswer>();
    const timer = platform.after(timeoutSeconds * 1000, () => {
      this.waitingCallbackMap.delete(id);
      gate.reject('timeout');
    });
    this.waitingCallbackMap.set(id, (answer) => {
      timer.cancel();
      this.waitingCallbackMap.delete(id);
      gate.resolve(answer);
    });
    this.send({ type: 'async_request', destination, request_id: id, data });
    if (timeoutSeconds === 0) return undefined as T;
    const [isSuccess, ret, error] = await gate.get();
    if (!isSuccess) throw new Error(error);
    return ret as T;
  }
  dispatchNativeEvent(event: string, detail: unknown): void {
    this.send({ type: 'dispatch_event', event, detail });
  }
  registerDestination(destination: string, handler: NativeHandler): void {
    this.destinationMap.set(destination, handler);
  }
  private send(message: object): void {
    platform.native?.send(JSON.stringify(message));
  }

  private whenReceived(text: string): void {
    this.logger.debug('message from the native layer');
    let message: Message;
    try {
      message = JSON.parse(text);
    } catch {
      this.logger.error('the message is no JSON'); // without the error, which quotes the text and so maybe a token
      return;
    }
    if (message?.type === 'async_request') this.answer(message);
    else if (message?.type === 'async_response') this.settle(message);
    else if (message?.type === 'dispatch_event') this.raise(message);
  }
  /** Without a handler there is no answer; the native side's own time-out applies. */
  private async answer({ destination = '', request_id, data }: Message): Promise<void> {
    const handler = this.destinationMap.get(destination);
    if (!handler) return;
    const [is_success, ret, error, stack] = await handler(data);
    this.send({ type: 'async_response', request_id, is_success, ret, error, stack });
  }
  private settle(message: Message): void {
    const callback = this.waitingCallbackMap.get(message.request_id ?? 0);
    if (!callback) return;
    this.logger.debug('answer', withoutSecrets(message));
    callback([message.is_success ?? false, message.ret, message.error ?? '', message.stack ?? '']);
  }
  private raise(message: Message): void {
    this.logger.debug('event', withoutSecrets(message));
    const event = EVT[message.event as keyof typeof EVT] as EVT.JAVA_SDK_LOGIN_RESULT;
    // a number as the name would find a name
    if (typeof event === 'number') services.eventMgr.emit(event, message as unknown as NativeEvent);
  }
}
