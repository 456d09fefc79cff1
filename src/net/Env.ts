import { LOCAL_SERVER } from './schema/transport.ts';

/** The endpoints of one server environment. */
export interface EnvRecord {
  /** the name that the server chooser shows */
  DISP: string;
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
function env(PLATFORM: EnvRecord['PLATFORM'], name: string, game: string, REPORT_PLATFORM: string, prefix = '') {
  return {
    DISP: `${PLATFORM}-${name}`,
    WS: `${SERVER.replace(/^http/, 'ws')}${prefix}/connect`,
    HTTP: `${SERVER}${prefix}/auth/api/`,
    CDN_CFG: `${SERVER}/cdn/${game}`,
    REPORTURL: SERVER,
    REPORT_PLATFORM,
    PLATFORM,
  };
}

const WX_GAME = 'stonewhirl/platform/stonewhirl_gz';
const wx = (name: string, prefix?: string) => env('WX', name, WX_GAME, 'stonewhirl_gz', prefix);

export const AllEnvWx: EnvTable = {
  DevOneEnv: wx('开发环境1', '/dev1'),
  DevTwoEnv: wx('开发环境2', '/dev2'),
  TestEnv: wx('测试环境'),
  PreproEnv: wx('预发布环境'),
  ProdEnv: wx('正式环境'),
};

const ANDROID_GAME = 'quorvin/platform/quorvin_cn';
const android = (name: string, game = ANDROID_GAME) => env('Android', name, game, 'hollyfenhouse_en');

export const AllEnvNativeAndroid: EnvTable = {
  TestEnv: android('测试环境'),
  PreproEnv: android('预发布环境', 'hollyfenhouse/platform/hollyfenhouse_en'),
  ProdEnv: android('正式环境'),
};

/** The table that counts at the start, in the mini-game too. */
export const AllEnv = AllEnvNativeAndroid;
