import { only } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import { platform } from '../engine/platform.ts';
import { PropertyType } from '../net/schema/enums.ts';
import {
  type EventRecord,
  TAdvert,
  TBeforeLoginStep,
  TBuild,
  TDefault,
  TGoodsFlow,
  TImportantFlow,
  TLogin,
  TMerge,
  TNoviceStep,
  TOnlineTime,
  TPayFlow,
  TRegister,
  TTask,
  TUserShareaction,
  TUserTrack,
} from './records.ts';
import { TlogdClient } from './TlogdClient.ts';

const UNKNOWN_DEVICE = 'wx';

class State {
  /** where the collector is; the entry scene sets it before the first report, and later changes have no effect */
  addr = '';
  client: TlogdClient | null = null;
  header: TDefault | null = null;
  isGetWXInfo = false;
}
const state = () => only(State);
const stars = () => services.dataManager.property.getProperty(PropertyType.Star);

function post<R extends EventRecord>(record: R, fields: Partial<R>): void {
  Object.assign(record, fields);
  record.setHeader(AutoGenReportManger.getTDefault());
  const own = state();
  own.client ??= new TlogdClient(own.addr || services.Env.REPORTURL);
  own.client.Send(record);
}

interface TrackOptions {
  page_id?: number;
  user_info_type?: number;
  trigger_time?: number;
  cost?: number;
  product_id?: number;
  gear?: number;
  is_red_dot?: number;
  curr_star_cnt?: number;
  conf_info?: string;
  scene_id?: number;
}

/** The only way into the event log. The codes are those of gen/codes.ts. Nobody waits for a report, and none fails. */
export const AutoGenReportManger = {
  get _addr(): string {
    return state().addr;
  },
  set _addr(address: string) {
    state().addr = address;
  },

  /** The header that all records share, with the current time. */
  getTDefault(): TDefault {
    const own = state();
    own.header ??= firstHeader();
    const { header } = own;
    if (!own.isGetWXInfo) own.isGetWXInfo = takeDevice(header);
    if (header.device_id === UNKNOWN_DEVICE) header.device_id = platform.storage.get('openid') || UNKNOWN_DEVICE;
    const today = new Date(platform.now());
    header.fday = today.getFullYear() * 10000 + (today.getMonth() + 1) * 100 + today.getDate();
    header.ftime = services.timeHolder.getTime();
    return header;
  },

  // ---- what features report

  genUserTrackReport(
    page_id: number | undefined,
    user_action: number,
    trigger_time = 0,
    product_id = 0,
    gear = 0,
    is_red_dot = 0,
    curr_star_cnt = stars(),
    cost = 0,
    conf_info = '',
  ): void {
    const fields = { page_id, user_action, trigger_time, product_id, gear, is_red_dot, curr_star_cnt, cost, conf_info };
    post(new TUserTrack(), fields);
  },
  /** The same by names; a star count of 0 stands for the current one. */
  genUserTrackReportVariable({ page_id, user_info_type, ...rest }: TrackOptions = {}): void {
    post(new TUserTrack(), {
      page_id,
      user_action: user_info_type,
      trigger_time: rest.trigger_time || 0,
      cost: rest.cost || 0,
      product_id: rest.product_id || 0,
      gear: rest.gear || 0,
      is_red_dot: rest.is_red_dot || 0,
      curr_star_cnt: rest.curr_star_cnt || stars(),
      conf_info: rest.conf_info || '',
      scene_id: rest.scene_id || 0,
    });
  },
  noviceStepReport(novice_step: number, is_skip = 0): void {
    services.dataManager.guideNoviceStep = novice_step;
    post(new TNoviceStep(), { novice_step, is_skip });
  },
  beforeLoginStepReport(login_step: number, result = 0): void {
    post(new TBeforeLoginStep(), { login_step, result });
  },
  advertReport(scene_id: number, advert_step: number, page_id = 0): void {
    post(new TAdvert(), { scene_id, advert_step, page_id, ad_channel: 'wx', income: 0 });
  },
  userShareActionReport(share_step_type: number, scene_id: number, opp_openid = ''): void {
    post(new TUserShareaction(), { share_step_type, scene_id, opp_openid });
  },

  // ---- what the collector knows as well

  tRegisterReport(): void {
    post(new TRegister(), {});
  },
  tLogin(): void {
    post(new TLogin(), {});
  },
  tPayFlow(
    order_id: string,
    pay_type_id: number,
    scene_id: number,
    product_id: number,
    product_cnt: number,
    cur_code: string,
    cost: number,
    reason: number,
  ): void {
    post(new TPayFlow(), { order_id, pay_type_id, scene_id, product_id, product_cnt, cur_code, cost, reason });
  },
  importantFlowReport(...flow: Flow): void {
    post(new TImportantFlow(), flowFields(...flow));
  },
  goodsFlowReport(...flow: Flow): void {
    post(new TGoodsFlow(), flowFields(...flow));
  },
  onlineTimeReport(online_time: number): void {
    post(new TOnlineTime(), { online_time });
  },
  mergeReport(stars: number, boardCells: number, bagCells: number, power: number): void {
    post(new TMerge(), {
      curr_star_cnt: stars,
      curr_interface_grid_cnt: boardCells,
      curr_package_grid_cnt: bagCells,
      curr_power: power,
    });
  },
  taskReport(order_chain_id: number, task_id: number, crystal_cnt: number): void {
    post(new TTask(), { order_chain_id, task_id, crystal_cnt, curr_star_cnt: stars() });
  },
  buildReport(skin_id: number, skin_lvl: number, crystal_cnt: number, build_id: string, build_type = 0): void {
    post(new TBuild(), { skin_id, skin_lvl, crystal_cnt, build_id, build_type, curr_star_cnt: stars() });
  },
};

type Flow = [product: number, countAfter: number, reason: number, gear: number, changeType: number, scene: number];
const flowFields = (...[product_id, product_cnt_after, reason, gear, change_type, scene_id]: Flow) => ({
  product_id,
  product_cnt_after,
  reason,
  gear,
  change_type,
  scene_id,
});

function firstHeader(): TDefault {
  const { Env, wxConfig, dataManager } = services;
  return Object.assign(new TDefault(), {
    platform: Env.REPORT_PLATFORM,
    device_id: UNKNOWN_DEVICE,
    version: wxConfig.version3,
    brand: 'wx',
    os: 'android',
    os_info: '1',
    lang: 'cn',
    timezone: '8',
    country: 'cn',
    uid: dataManager.userInfo?.Uid ?? '',
  });
}

/** Takes over what the mini-game runtime knows of the device; tells whether that was all. */
function takeDevice(header: TDefault): boolean {
  if (!platform.host) return false;
  header.device_id = platform.storage.get('openid') || header.device_id;
  try {
    const { model, platform: os, system } = platform.host.system;
    Object.assign(header, { brand: model, os, os_info: system });
  } catch (error) {
    platform.print('error', 'getSystemInfoSync failed', error);
  }
  return header.device_id !== UNKNOWN_DEVICE && !!(header.platform && header.brand && header.os && header.version);
}
