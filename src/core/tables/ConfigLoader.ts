import { Logger } from '../Logger.ts';
import { services } from '../services.ts';
import type { TableName } from './TableHolder.ts';

/** How a table's file becomes its message. */
export interface Decoder<Message> {
  decode(bytes: Uint8Array): Message;
}

/** Fetches and decodes one table, once for all who ask. */
export class ConfigLoader<Message> {
  private readonly logger = new Logger('ConfigLoader');
  private loading: Promise<Message | null> | undefined;

  constructor(
    readonly name: TableName,
    private readonly type: Decoder<Message>,
  ) {}

  /** The table's message; null when it can't be had, and then whoever asks later starts anew. */
  get(): Promise<Message | null> {
    this.loading ??= this.load().then((message) => {
      if (!message) this.loading = undefined;
      return message;
    });
    return this.loading;
  }

  private async load(): Promise<Message | null> {
    const { resManager } = services;
    let message = this.decode(await resManager.loadTableAsync(this.name));
    // a damaged file on the device is fetched anew
    if (!message && resManager.dropCached(this.name)) message = this.decode(await resManager.loadTableAsync(this.name));
    if (!message) this.logger.error(`load table failed ${this.name}`);
    return message;
  }

  private decode(bytes: Uint8Array | null): Message | null {
    if (!bytes) return null;
    try {
      return this.type.decode(bytes);
    } catch (error) {
      this.logger.error(`decode ${this.name} failed`, error);
      return null;
    }
  }
}
