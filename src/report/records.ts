/** What every record but TAdjust begins with: who, where and when. */
export class TDefault {
  platform = '';
  /** the day as yyyymmdd */
  fday = 0;
  /** milliseconds since the epoch */
  ftime = 0;
  device_id = '';
  version = '';
  brand = '';
  os = '';
  os_info = '';
  ip = '';
  lang = '';
  timezone = '';
  country = '';
  package = 0;
  login_type = 0;
  uid = '';
  bak = '';
}

/** One event. Its fields are the keys of its JSON text, in their order; those without a value are left out. */
export abstract class EventRecord extends TDefault {
  abstract readonly protocol: string;

  setHeader(header: TDefault): void {
    for (const key of Object.keys(new TDefault())) Object.assign(this, { [key]: header[key as keyof TDefault] });
  }
  override toString(): string {
    return JSON.stringify(this);
  }
}

export class TRegister extends EventRecord {
  adjustid = '';
  user_source = '';
  ad_name = '';
  readonly protocol = 't_register';
}

export class TLogin extends EventRecord {
  user_abtype = 0;
  adjustid = '';
  is_open_push = 0;
  curr_star_cnt = 0;
  conf_info = '';
  user_source = '';
  ad_name = '';
  readonly protocol = 't_login';
}

export class TPayFlow extends EventRecord {
  order_id = '';
  pay_type_id = 0;
  partner = '';
  scene_id = 0;
  product_id = 0;
  product_cnt = 0;
  cur_code = '';
  cost = 0;
  adjustid = '';
  reason = 0;
  gear = 0;
  page_id = 0;
  curr_star_cnt = 0;
  readonly protocol = 't_pay_flow';
}

abstract class Flow extends EventRecord {
  product_id = 0;
  product_cnt_before = 0;
  product_cnt = 0;
  product_cnt_after = 0;
  reason = 0;
  gear = 0;
  change_type = 0;
  scene_id = 0;
  curr_star_cnt = 0;
  order_id = '';
  conf_info = '';
}
export class TImportantFlow extends Flow {
  readonly protocol = 't_important_flow';
}
export class TGoodsFlow extends Flow {
  readonly protocol = 't_goods_flow';
}

export class TAdvert extends EventRecord {
  scene_id = 0;
  ad_channel = '';
  advert_step = 0;
  income = 0;
  adjustid = '';
  page_id = 0;
  readonly protocol = 't_advert';
}

export class TNoviceStep extends EventRecord {
  novice_step = 0;
  is_skip = 0;
  readonly protocol = 't_novice_step';
}

export class TOnlineTime extends EventRecord {
  online_time = 0;
  readonly protocol = 't_online_time';
}

export class TOnline extends EventRecord {
  srvid = 0;
  online = 0;
  readonly protocol = 't_online';
}

export class TUserTrack extends EventRecord {
  page_id: number | undefined = 0;
  user_action: number | undefined = 0;
  product_id = 0;
  gear = 0;
  trigger_time = 0;
  is_red_dot = 0;
  curr_star_cnt = 0;
  cost = 0;
  conf_info = '';
  scene_id = 0;
  readonly protocol = 't_user_track';
}

export class TBeforeLoginStep extends EventRecord {
  login_step = 0;
  adjustid = '';
  result = 0;
  readonly protocol = 't_before_login_step';
}

export class TPushStat extends EventRecord {
  push_id = '';
  batch_id = '';
  content_id = '';
  msg_id = '';
  event_type = 0;
  send_result = 0;
  readonly protocol = 't_push_stat';
}

export class TTask extends EventRecord {
  order_chain_id = 0;
  task_id = 0;
  crystal_cnt = 0;
  curr_star_cnt = 0;
  task_type = 0;
  task_option = 0;
  conf_info = '';
  readonly protocol = 't_task';
}

export class TBuild extends EventRecord {
  skin_id = 0;
  skin_lvl = 0;
  crystal_cnt = 0;
  build_id = '';
  curr_star_cnt = 0;
  build_type = 0;
  build_duration = 0;
  build_id_num = 0;
  readonly protocol = 't_build';
}

export class TMerge extends EventRecord {
  curr_star_cnt = 0;
  curr_interface_grid_cnt = 0;
  curr_package_grid_cnt = 0;
  curr_power = 0;
  product_id = 0;
  product_lvl = 0;
  scene_id = 0;
  readonly protocol = 't_merge';
}

export class TUserShareaction extends EventRecord {
  scene_id = 0;
  share_step_type = 0;
  share_url = '';
  opp_openid = '';
  readonly protocol = 't_user_shareaction';
}

export class TUserLabel extends EventRecord {
  lable_event = 0;
  curr_star_cnt = 0;
  curr_lable_id = '';
  curr_lable_name = '';
  readonly protocol = 't_user_label';
}

export class TRankingList extends EventRecord {
  rank = 0;
  rank_id = 0;
  rank_type = 0;
  rank_num = 0;
  rank_option = 0;
  rank_name = '';
  room_id = 0;
  readonly protocol = 't_ranking_list';
}

export class TCardFlow extends EventRecord {
  product_id = 0;
  product_cnt_before = 0;
  product_cnt = 0;
  product_cnt_after = 0;
  reason = 0;
  card_id = 0;
  change_type = 0;
  gear = 0;
  scene_id = 0;
  curr_star_cnt = 0;
  order_id = '';
  conf_info = '';
  readonly protocol = 't_card_flow';
}

/** The one record without the common header; it spells the time zone its own way. */
export class TAdjust {
  platform = '';
  fday = 0;
  ftime = 0;
  tracker = '';
  channel = '';
  version = '';
  os_type = '';
  random_user_id = '';
  ip = '';
  time_zone = '';
  lang = '';
  country = '';
  ad_channel = '';
  ad_series = '';
  ad_group = '';
  ad_name = '';
  activity = '';
  event = '';
  adjustid = '';
  cost_type = '';
  cost_amount = '';
  cost_currency = '';
  revenue_usd = '';
  campaign_id = '';
  adset_id = '';
  ad_id = '';
  uid = '';
  connection_type = '';
  network_type = '';
  label = '';
  deeplink = '';
  time_to_uninstall = 0;
  time_to_reinstall = 0;
  uninstalled_at = 0;
  reinstalled_at = 0;
  match_type = '';
  match_type_od = '';
  organic_flag = 0;
  fb_ad_id = '';
  fb_adgroup_id = '';
  fb_adgroup_name = '';
  fb_campaign_id = '';
  fb_campaign_name = '';
  fb_campaign_group_id = '';
  fb_campaign_group_name = '';
  fb_account_id = '';
  fb_ad_objective_name = '';
  fb_referrer = '';
  app_name = '';
  pay_type = '';
  package = 0;
  idfa = '';
  gps_adid = '';
  app_token = '';
  brand = '';
  bak = '';
  readonly protocol = 't_adjust';

  toString(): string {
    return JSON.stringify(this);
  }
}
