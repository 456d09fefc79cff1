import { platform } from '../../engine/platform.ts';
import { Logger } from '../Logger.ts';
import { TCContext } from '../TCContext.ts';

/** What the packaging of a release can set. */
interface PackageSettings {
  VERSION: string;
  WX_APPID: string;
  SERVER_ENV: string;
  AUTOMATIC_TEST?: boolean;
}
declare global {
  var __TC_SETTINGS__: PackageSettings | undefined;
}

/** The settings of this build, fixed when they are first read. */
export class WxConfig {
  readonly appid: string = import.meta.env?.VITE_WX_APPID ?? '';
  /** the mini program that the customer-service button opens */
  readonly customServiceAppId: string = import.meta.env?.VITE_CUSTOM_SERVICE_APPID ?? '';
  readonly version: string = '2.0.0';
  /** its first three parts */
  readonly version3: string;
  /** the server environment to start with */
  readonly env: string = 'TestEnv';
  /** whether the scripted player plays */
  readonly automaticTest: boolean = false;
  /** the steps that the publisher of the mini-game counts */
  readonly steps = {
    first_screen: 1,
    biz_login_success: 2,
    loading_cg: 3,
    loading_estate_view_01: 4,
    loading_game_scene: 5,
    enter_main_scene: 6,
    enter_guide: 7,
    sdk_login_success: 8,
    complete_cg: 9,
    dog_talk_one: 10,
    player_talk_one: 11,
    dog_talk_two: 12,
    player_talk_two: 13,
    dog_talk_three: 14,
    player_talk_three: 15,
    dog_talk_four: 16,
    complete_guide: 31,
    bonus_daily_click: 600,
  } as const;

  static get instance(): WxConfig {
    return TCContext.singletonPlainClass(WxConfig);
  }

  constructor() {
    const logger = new Logger('WxConfig');
    const account = platform.host?.account;
    const settings = globalThis.__TC_SETTINGS__;
    if (account?.version) {
      this.appid = account.appid;
      this.version = account.version;
      this.env = 'ProdEnv';
      logger.info('using wx config');
    } else if (settings) {
      this.version = settings.VERSION;
      this.appid = settings.WX_APPID;
      this.env = settings.SERVER_ENV;
      this.automaticTest = settings.AUTOMATIC_TEST ?? false;
      logger.info('using pkg config');
    } else logger.info('using editor default config');
    this.version3 = this.version.split('.').slice(0, 3).join('.');
    logger.info('  AppId:', this.appid);
    logger.info('  Version:', this.version);
    logger.info('  Version3:', this.version3);
    logger.info('  Env:', this.env);
    platform.host?.publisher?.configure?.(this.appid, this.version || undefined);
  }
}
