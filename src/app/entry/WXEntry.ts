import { LOG_LEVEL, Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { MiniGameHost } from '../../engine/MiniGameHost.ts';
import { platform } from '../../engine/platform.ts';
import { newRelease } from '../../net/NetworkAgent.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { LOGIN_STEP_TYPE, NOVICE_STEP_TYPE, RESULT_TYPE } from '../../report/gen/codes.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { EntryScene } from './EntryScene.ts';

const USER_INFO_SECONDS = 10;
const { RESULT_TYPE_1: STARTED, RESULT_TYPE_2: SUCCEEDED, RESULT_TYPE_3: FAILED } = RESULT_TYPE;
type Step = keyof (typeof services)['wxConfig']['steps'];

/** The first scene inside the mini-game runtime. Its texts are Chinese in every language. */
export class WXEntry extends EntryScene {
  static override readonly type = 'WXEntry';
  lbVersion!: Label;
  protected readonly openingMessage = '读取完成，正在进入场景...';

  protected onLoad(): void {
    i18n.init('zh');
    i18n.updateSceneRenderers();
    this.listen();
    this.lbVersion.node.active = platform.host !== null;
    if (platform.host) this.greet(platform.host);
    this.loginBtn.node.active = false;
    if (services.wxConfig.automaticTest) services.autoMaticTestCtrl?.start();
    this.attempt(this.login());
  }

  private greet(host: MiniGameHost): void {
    const { appid, version } = services.wxConfig;
    host.keepScreenOn?.();
    host.publisher?.start?.(appid, version);
    this.reportStep('first_screen');
    AutoGenReportManger.noviceStepReport(NOVICE_STEP_TYPE.NOVICE_STEP_TYPE_301);
    AutoGenReportManger.beforeLoginStepReport(LOGIN_STEP_TYPE.LOGIN_STEP_TYPE_1);
    host.onShareRequest?.(() => ({ sceneid: 1 }));
    host.showShareMenu?.({ withShareTicket: true, menus: ['shareAppMessage', 'shareTimeline'] });
    if (!host.debug) {
      platform.print('info', `set log level: ${LOG_LEVEL.ERROR}`);
      Logger.setLevel(LOG_LEVEL.ERROR);
    }
    this.lbVersion.text = `V${version}`;
    host.updates?.onChecked((found) => this.logger.info(found ? 'new version found' : 'no update found'));
    host.updates?.onReady(async () => {
      const { title, tip } = newRelease();
      if (await host.showModal?.({ title, content: tip })) host.updates?.apply();
    });
  }
  private reportStep(step: Step): void {
    const { appid, steps } = services.wxConfig;
    platform.host?.publisher?.reportStep?.(appid, steps[step]);
  }

  protected async login(): Promise<void> {
    const { loginModule, networkManager } = services;
    this.beginLogin('登录成功，正在加载资源...');
    const token = await platform.secrets.get('token');
    const expiry = Number.parseInt(platform.storage.get('token_expire') ?? '', 10);
    await loginModule.prepare();
    if (!this.isValid) return;
    if (token?.trim() && expiry > platform.now()) {
      loginModule.autoLogin();
      return;
    }

    const step = LOGIN_STEP_TYPE.LOGIN_STEP_TYPE_2;
    AutoGenReportManger.beforeLoginStepReport(step, STARTED);
    const { code, msg, openid, ...ads } = await loginModule.askPublisher();
    if (openid) {
      AutoGenReportManger.beforeLoginStepReport(step, SUCCEEDED);
      const { loginAds = '', loginAdsPos = '', attributionAds = '', attributionAdsPos = '' } = ads;
      networkManager.setWXLoginAdInfo(loginAds, loginAdsPos, attributionAds, attributionAdsPos);
      this.safeInvoke(() => platform.storage.set('openid', openid));
      loginModule.sendLoginReq(openid, attributionAds, attributionAdsPos);
      return;
    }
    this.lbMsg.text = `微信登录失败：${code} ${msg}`;
    this.offerLogin();
    AutoGenReportManger.beforeLoginStepReport(step, FAILED);
  }

  protected async whenConnected(): Promise<void> {
    this.reportStep('biz_login_success');
    AutoGenReportManger.noviceStepReport(NOVICE_STEP_TYPE.NOVICE_STEP_TYPE_302);
    AutoGenReportManger.beforeLoginStepReport(LOGIN_STEP_TYPE.LOGIN_STEP_TYPE_5, SUCCEEDED);
    if (!(await this.loadPlayer(USER_INFO_SECONDS))) return;
    AutoGenReportManger.beforeLoginStepReport(LOGIN_STEP_TYPE.LOGIN_STEP_TYPE_6, SUCCEEDED);
    const stars = services.dataManager.property.getProperty(PropertyType.Star);
    platform.host?.publisher?.reportValue?.('16_1', `${stars}`);
    if (services.dataManager.isNewPlayer) this.attempt(this.loadStory());
    else this.skipStory();

    this.beginLoading('加载完成，正在读取配置...');
    await this.loadGameScene();
    this.reportStep('loading_game_scene');
    AutoGenReportManger.noviceStepReport(NOVICE_STEP_TYPE.NOVICE_STEP_TYPE_305);
  }
  private async loadStory(): Promise<void> {
    const { LOGIN_STEP_TYPE_7: FILM, LOGIN_STEP_TYPE_8: STAGE } = LOGIN_STEP_TYPE;
    AutoGenReportManger.beforeLoginStepReport(FILM, STARTED);
    const film = await this.loadFilm('guide/cg');
    this.reportStep('loading_cg');
    AutoGenReportManger.noviceStepReport(NOVICE_STEP_TYPE.NOVICE_STEP_TYPE_303);
    AutoGenReportManger.beforeLoginStepReport(FILM, film ? SUCCEEDED : FAILED);

    AutoGenReportManger.beforeLoginStepReport(STAGE, STARTED);
    const stage = await this.loadFirstStage();
    this.reportStep('loading_estate_view_01');
    AutoGenReportManger.noviceStepReport(NOVICE_STEP_TYPE.NOVICE_STEP_TYPE_304);
    AutoGenReportManger.beforeLoginStepReport(STAGE, stage ? SUCCEEDED : FAILED);
  }

  protected override beforeOpening(): void {
    AutoGenReportManger.beforeLoginStepReport(LOGIN_STEP_TYPE.LOGIN_STEP_TYPE_9, STARTED);
  }
}
