import { Feature } from '../../core/async/Feature.ts';
import { AudioName, AudioType } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import type { NativeEvent } from '../../core/events/Payloads.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import type { RewardedVideo } from '../../engine/MiniGameHost.ts';
import { platform } from '../../engine/platform.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { RewardedAdInstanceManager } from './RewardedAdInstanceManager.ts';
import { TCTopOnAD } from './TCTopOnAD.ts';

const MOST_FAILURES = 6;
/** seconds after which a video counts as lost, not watched */
const LONGEST = 300;
/** how long the tutorial may keep videos from loading */
const TUTORIAL = 120;
const PAUSE = 4;

/** One video of the platform, which loads again after each play. */
export class RewardedAdInstance {
  private readonly logger: Logger;
  private ad: RewardedVideo | null = null;
  private playing: Feature<boolean> | null = null;
  private entered = false;
  private failures = 0;
  isLoading = false;
  loaded = false;

  constructor(
    private readonly pool: RewardedAdInstanceManager,
    private readonly adUnitId: string,
    number: number,
  ) {
    this.logger = new Logger(`RewardedAdInstance${number}`);
    services.eventMgr.on(EVT.FIRST_ENTER_GAME, this.whenEntered, this, true);
  }

  private async whenEntered(): Promise<void> {
    const { dataManager, eventMgr } = services;
    if (dataManager.isGuide) await eventMgr.waitForEventAsync(EVT.CS_GUIDE_COMPLETE, TUTORIAL).catch(() => {});
    await TCContext.waitSeconds(PAUSE);
    await this.pool.takeTurn();
    this.entered = true;
    await TCContext.waitForUpdate();
    this.ad = this.create();
    await TCContext.waitForUpdate();
    this.prepare();
  }
  private create(): RewardedVideo | null {
    const { host, storage } = platform;
    if (host) {
      const ad = host.createRewardedVideoAd?.({ adUnitId: this.adUnitId, multiton: true }) ?? null;
      ad?.onLoad(() => this.whenLoaded());
      ad?.onError((error) => this.whenFailed(error));
      ad?.onClose((end) => this.whenClosed(end?.isEnded ?? true));
      return ad;
    }
    if (!platform.native) return null;
    services.eventMgr.on(EVT.JAVA_SDK_TOP_ON_AD_RESULT, this.whenReported, this);
    const login = { method: 'tcSDKOnLogin', level: 0, uid: storage.get('openid'), name: 'name', avatar: 'avatar' };
    services.nativeBridge.asyncRequest('TCOnLoginPlugin', login, 0);
    return new TCTopOnAD();
  }
  private whenReported({ cbType, isEnd }: NativeEvent): void {
    if (cbType === 'onClose') this.whenClosed(isEnd === true);
    else if (cbType === 'onLoad') this.whenLoaded();
    else if (cbType === 'onError') this.whenFailed({ errMsg: 'topon error', errCode: 2000 });
  }

  /** Loads a video, if that can help. */
  prepare(): void {
    if (!this.ad || !this.entered || this.loaded || this.isLoading || this.failures >= MOST_FAILURES) return;
    this.isLoading = true;
    this.ad.load();
  }
  private whenLoaded(): void {
    this.isLoading = false;
    this.loaded = true;
    this.pool.move(this, true);
    this.pool.endTurn();
  }
  private async whenFailed(error?: { errCode: number; errMsg: string }): Promise<void> {
    this.logger.warn('no video', error);
    const report = { ErrorCode: error?.errCode, ErrorMsg: error?.errMsg };
    if (error) services.networkManager.send(CMD.CMD_ERROR_REPORT_REQ, report);
    if (this.playing) this.loaded = false; // it refused to show
    this.end(false);
    this.isLoading = false;
    this.failures++;
    if (this.failures >= MOST_FAILURES) return;
    await TCContext.waitSeconds(this.failures + 1);
    this.prepare();
  }

  /** Tells whether the video ran to its end. */
  play(): Promise<boolean> {
    this.pool.move(this, false);
    if (!this.ad) return Promise.resolve(false);
    const playing = new Feature<boolean>();
    this.playing = playing;
    this.ad.show();
    const timer = platform.after(LONGEST * 1000, () => this.whenClosed(false));
    playing.promise.then(() => timer.cancel());
    return playing.promise;
  }
  private whenClosed(isEnded: boolean): void {
    const { audioMgr, dataManager, eventMgr } = services;
    this.loaded = false;
    this.end(isEnded);
    this.prepare();
    if (!audioMgr.musicOn) return;
    if (dataManager.curView === E_curView.DJ) eventMgr.emit(EVT.PLAY_DJ_MUSIC);
    else playSound([AudioName.BGM, AudioType.MUSIC]);
  }
  private end(isEnded: boolean): void {
    this.playing?.resolve(isEnded);
    this.playing = null;
  }
}
