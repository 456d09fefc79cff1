import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';

/** What a player sees once on each day of his device, and again on the next. */
export class OnceADay {
  constructor(private readonly key: string) {}

  get isDue(): boolean {
    return platform.storage.get(this.playerKey) !== today();
  }
  done(): void {
    platform.storage.set(this.playerKey, today());
  }
  private get playerKey(): string {
    return `${this.key}${services.dataManager.userInfo?.Uid ?? ''}`;
  }
}
const today = () => Formatter.formatDate(new Date(platform.now()), 'yyyyMMdd');
