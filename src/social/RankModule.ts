import { Singleton } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import type { UserInfoResult } from '../engine/MiniGameHost.ts';
import { CMD } from '../net/schema/CMD.ts';
import { Gender } from '../net/schema/enums.ts';

/** The rankings. */
export class RankModule extends Singleton<RankModule>() {
  init(): void {
    services.moduleManager.dailyTimes.register('rank_initiative_pop');
  }
  initialize(): void {}

  /** Tells the server by which name and picture others see the player, if he has allowed it; gives whether it knows. */
  async updateUserInfo(result?: Partial<UserInfoResult> | null): Promise<boolean> {
    if (!result?.userInfo) return false;
    const { nickName, avatarUrl, gender } = result.userInfo;
    const [isSuccess] = await services.networkManager.sendReceive({
      requestCMD: CMD.CMD_UPDATE_USER_INFO_REQ,
      requestBody: { name: nickName, avatar: avatarUrl, gender: Gender[gender] ? gender : Gender.GenderUnknown },
      retryTimes: 3,
    });
    return isSuccess;
  }
}
