import type { NativeChannel } from '../../engine/platform.ts';

interface Request {
  readonly method: string;
  readonly [field: string]: unknown;
}
interface Message {
  type: string;
  destination: string;
  request_id: number;
  data: Request;
}
/** What a native plugin returns; it throws to fail, and null stays silent. */
type Plugin = (request: Request) => Promise<unknown>;

interface Account {
  openid: string;
  token: string;
}

/** A native layer for development and tests. It speaks through the text channel alone, and always in a later turn. */
export class SimulatedNative implements NativeChannel {
  receive: ((text: string) => void) | null = null;
  readonly plugins: Record<string, Plugin> = {
    TCNativeUtils: async ({ method }) => (method === 'getHardwareInfo' ? { BRAND: 'Simulated' } : '2.0.0'),
    TCLoginPlugin: async () => {
      this.logIn();
    },
    TCOnLoginPlugin: async () => {},
  };

  /** @param askAccount asks who logs in; null refuses */
  constructor(private readonly askAccount: () => Promise<Account | null>) {}

  send(text: string): void {
    const message = JSON.parse(text) as Message;
    if (message.type === 'async_request') this.answer(message);
  }
  private async answer({ destination, request_id, data }: Message): Promise<void> {
    const plugin = this.plugins[destination];
    if (!plugin) return;
    const reply = { type: 'async_response', request_id, error: '', stack: '' };
    try {
      this.tell({ ...reply, is_success: true, ret: (await plugin(data)) ?? null });
    } catch (error) {
      this.tell({ ...reply, is_success: false, ret: null, error: String(error) });
    }
  }

  private async logIn(): Promise<void> {
    const account = await this.askAccount();
    this.raise(
      'JAVA_SDK_LOGIN_RESULT',
      account ? { success: true, appid: 'simulated', ...account } : { success: false },
    );
  }
  raise(event: string, fields: object): void {
    this.tell({ type: 'dispatch_event', event, ...fields });
  }
  private tell(message: object): void {
    Promise.resolve().then(() => this.receive?.(JSON.stringify(message)));
  }
}
