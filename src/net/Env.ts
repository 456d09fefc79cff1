import { type TextPair, textOf } from '../ui/i18n/textOf.ts';
import { LOCAL_SERVER } from './schema/transport.ts';

/** The endpoints of one server environment. */
export interface EnvRecord {
  /** the name that the server chooser shows, in the language of the moment */
  readonly DISP: string;
  WS: string;
  HTTP: string;
  CDN_CFG: string;
  REPORTURL: string;
  REPORT_PLATFORM: string;
  PLATFORM: 'WX' | 'Android';
}
type EnvTable = Readonly<Record<string, EnvRecord>>;

/** The one server that all environments stand on, set by the build; the local one unless it says otherwise. */
export const SERVER: string = import.meta.env?.VITE_SERVER || LOCAL_SERVER;

/** `game` is the folder of the configuration files, `prefix` the developer's own place on the server. */
function env(
  PLATFORM: EnvRecord['PLATFORM'],
  [chinese, english]: TextPair,
  game: string,
  REPORT_PLATFORM: string,
  prefix = '',
): EnvRecord {
  return {
    get DISP() {
      return textOf([`${PLATFORM}-${chinese}`, `${english} (${PLATFORM})`]);
    },
    WS: `${SERVER.replace(/^http/, 'ws')}${prefix}/connect`,
    HTTP: `${SERVER}${prefix}/auth/api/`,
    CDN_CFG: `${SERVER}/cdn/${game}`,
    REPORTURL: SERVER,
    REPORT_PLATFORM,
    PLATFORM,
  };
}

const TEST: TextPair = ['测试环境', 'Test server'];
const PREPRO: TextPair = ['预发布环境', 'Pre-release'];
const PROD: TextPair = ['正式环境', 'Live server'];

const WX_GAME = 'stonewhirl/platform/stonewhirl_gz';
const wx = (name: TextPair, prefix?: string) => env('WX', name, WX_GAME, 'stonewhirl_gz', prefix);

export const AllEnvWx: EnvTable = {
  DevOneEnv: wx(['开发环境1', 'Development 1'], '/dev1'),
  DevTwoEnv: wx(['开发环境2', 'Development 2'], '/dev2'),
  TestEnv: wx(TEST),
  PreproEnv: wx(PREPRO),
  ProdEnv: wx(PROD),
};

const ANDROID_GAME = 'quorvin/platform/quorvin_cn';
const android = (name: TextPair, game = ANDROID_GAME) => env('Android', name, game, 'hollyfenhouse_en');

export const AllEnvNativeAndroid: EnvTable = {
  TestEnv: android(TEST),
  PreproEnv: android(PREPRO, 'hollyfenhouse/platform/hollyfenhouse_en'),
  ProdEnv: android(PROD),
};

/** The table that counts at the start, in the mini-game too. */
export const AllEnv = AllEnvNativeAndroid;
