import { platform } from '../../engine/platform.ts';
import { Logger } from '../Logger.ts';
import { Singleton } from '../Singleton.ts';

/** an odd name, but under another one the settings that devices keep would be lost */
const KEY = '123';

export const E_STORAGE_KEYS = { POWER_COUNT: 'power_count' } as const;

type Settings = Record<string, unknown>;

/** The settings of this device: one object that is kept whole. */
export class StoreManager extends Singleton<StoreManager>() {
  private readonly logger = new Logger('StoreManager');
  private userData: Settings | null = null;

  getAll(): Settings {
    this.userData ??= this.read();
    return this.userData;
  }
  private read(): Settings {
    const text = platform.storage.get(KEY);
    try {
      const found: unknown = text ? JSON.parse(text) : {};
      if (found && typeof found === 'object' && !Array.isArray(found)) return found as Settings;
      this.logger.error('the stored settings are no object');
    } catch (error) {
      this.logger.error('the stored settings are damaged', error);
    }
    return {};
  }

  getItem<T = unknown>(key: string): T | undefined {
    const all = this.getAll();
    return Object.hasOwn(all, key) ? (all[key] as T) : undefined;
  }
  setItem(key: string, value: unknown): void {
    this.getAll()[key] = value;
    this.write();
  }
  removeItem(key: string): void {
    delete this.getAll()[key];
    this.write();
  }
  removeAll(): void {
    platform.storage.remove(KEY);
    this.userData = null;
  }

  /** A full store costs the setting, not the game. */
  private write(): void {
    try {
      platform.storage.set(KEY, JSON.stringify(this.getAll()));
    } catch (error) {
      this.logger.error('the settings could not be stored', error);
    }
  }
}
