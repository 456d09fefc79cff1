import { type NativeChannel, platform } from '../../engine/platform.ts';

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
/** What a native plugin returns; it throws to fail. Payment and video tell their outcome by raise(). */
type Plugin = (request: Request) => Promise<unknown>;

interface Account {
  openid: string;
  token: string;
}

/** A native layer for development and tests. It speaks through the text channel alone, and always in a later turn. */
export class SimulatedNative implements NativeChannel {
  receive: ((text: string) => void) | null = null;
  readonly plugins: Record<string, Plugin> = {
    TCNativeUtils: async ({ method }) => {
      if (method === 'getApplicationVersionName') return '2.0.0';
      if (method === 'getHardwareInfo') return { BRAND: 'Simulated' };
      throw new Error(`there is no method ${method}`);
    },
    TCLoginPlugin: async () => {
      this.logIn(); // answers at once, however long the player thinks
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
    const account = await this.askAccount().catch((error) => {
      platform.print('error', 'account login', error);
      return null; // else the entry would wait for ever
    });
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
