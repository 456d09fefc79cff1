import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { platform } from '../../engine/platform.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { SendFragmentRsp } from '../../net/schema/gen/gamesrv.ts';
import type { JigsawModule } from './JigsawModule.ts';

/** Pieces that the player gave by the friends' list, which the server hasn't heard of yet. */
interface Queue {
  actId: string;
  toSync: { key: string; id: number }[];
}
const ATTEMPTS = 10;
/** seconds between two reports */
const PAUSE = 0.2;

/** Tells the server of the pieces that the player gives by the list of his friends, one at a time. */
export class FriendChanges {
  private isBusy = false;

  constructor(
    private readonly module: JigsawModule,
    private readonly told: (reply: SendFragmentRsp) => void,
  ) {}

  add(key: string): void {
    const queue = this.read();
    queue.toSync.push({ key, id: platform.now() });
    this.module.logger.info('onInteractiveStorageModified', queue);
    this.write(queue);
    this.run();
  }

  /** Works on what is queued, also what an earlier start of the game has left. */
  async run(): Promise<void> {
    if (this.isBusy) return;
    this.isBusy = true;
    try {
      while (await this.tellFirst()) await TCContext.waitSeconds(PAUSE);
    } finally {
      this.isBusy = false;
    }
  }
  /** Whether the next one can follow. */
  private async tellFirst(): Promise<boolean> {
    const { toSync } = this.read();
    this.module.logger.info('_syncSendInfo1', toSync);
    const [first] = toSync;
    if (!first) return false;
    const [success, result] = await services.networkManager.sendReceive({
      requestCMD: CMD.CMD_SEND_FRAGMENT_REQ,
      requestBody: { FragmentId: Number(first.key), RequestID: `${first.id}` },
      retryTimes: ATTEMPTS,
    });
    if (success) this.told(result);
    else if (result !== 'check_fail') return false; // the line is bad; a refused one would be refused for ever
    const queue = this.read();
    queue.toSync = queue.toSync.filter(({ id }) => id !== first.id);
    this.write(queue);
    this.module.logger.info('_syncSendInfo2', queue);
    return true;
  }

  // ---- kept over restarts

  private get key(): string {
    return `interactive_modified${services.dataManager.userInfo?.Uid ?? ''}`;
  }
  /** What is queued of the present run. */
  private read(): Queue {
    const { actId, logger } = this.module;
    try {
      const queue = JSON.parse(platform.storage.get(this.key) || '{}') as Partial<Queue>;
      if (queue.actId === actId && Array.isArray(queue.toSync)) return { actId, toSync: queue.toSync };
    } catch (error) {
      logger.error('the stored changes are damaged', error);
    }
    return { actId, toSync: [] };
  }
  private write(queue: Queue): void {
    platform.storage.set(this.key, JSON.stringify(queue));
  }
}
