import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TimeUtil } from '../../core/time/TimeUtil.ts';
import { StringUtil } from '../../core/values/StringUtil.ts';
import { platform } from '../../engine/platform.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import type { Surroundings } from './Surroundings.ts';

const KEY = 'simulated-club';
const actions: readonly TextPair[] = [
  ['加入', 'Join'],
  ['发一个帖子', 'Publish a post'],
  ['点一个赞', 'Like a post'],
  ['离开', 'Leave'],
];

/** The game's club, where one can do no more than what the game rewards. */
export class SimulatedClub {
  constructor(private readonly page: Surroundings | undefined) {}

  /** since when the player is in it, in Unix seconds, and what he has done today */
  private get doings() {
    const kept = JSON.parse(platform.storage.get(KEY) ?? '{}');
    const isToday = TimeUtil.isToay(kept.at ?? 0);
    return { joined: kept.joined ?? 0, posts: isToday ? kept.posts : 0, likes: isToday ? kept.likes : 0 };
  }
  async visit(): Promise<void> {
    for (;;) {
      const { joined, posts, likes } = this.doings;
      const lines = [textOf([`今天：帖子 ${posts}，点赞 ${likes}`, `Today: ${posts} posts, ${likes} likes`])];
      const chosen = (await this.page?.choose(lines, actions.map(textOf))) ?? actions.length;
      if (chosen >= actions.length - 1 || chosen < 0) break;
      const at = platform.now();
      const changes = [{ joined: joined || Math.floor(at / 1000) }, { posts: posts + 1 }, { likes: likes + 1 }][chosen];
      platform.storage.set(KEY, JSON.stringify({ joined, posts, likes, at, ...changes }));
    }
    // the real one covers the game meanwhile
    services.eventMgr.emit(EVT.GAME_BACK_TO_FOREGROUND, { passSec: 0 });
  }

  /** In plain text, which a game server reads in development only. */
  async data() {
    const encryptedData = StringUtil.base64encode(JSON.stringify(this.doings));
    return { signature: 'simulated', iv: '', cloudID: '', encryptedData };
  }
}
