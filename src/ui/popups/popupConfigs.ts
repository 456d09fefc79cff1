import { PopupId } from '../../core/PopupId.ts';
import { PopupConfig } from './PopupConfig.ts';

const anew = { destroyOnClose: true };
const loadedAnew = { ...anew, releaseOnClose: true };
/** a main view by itself, which the curtain covers when it comes and goes */
const mainView = { ...anew, isModal: false, useDefaultInAnimation: false, useDefaultOutAnimation: false };

/** What differs from PopupConfig's defaults. */
const settings: Partial<Record<PopupId, Partial<PopupConfig>>> = {
  // the tutorial ends by itself, and darkens the game around what it shows
  guide: { isModal: false, isCloseOnModalTouch: false, useDefaultInAnimation: false, useDefaultOutAnimation: false },
  // some of its questions have no other way out than an answer
  refresh_confirm: { isCloseOnModalTouch: false },

  // they have a dark screen of their own, with a window for what they show
  new_fun_unlock_pop: { isModal: false },
  act_makeup_board_guide_pop: { isModal: false },
  act_treasure_guide_panel: { isModal: false },

  // it covers the screen, and comes up from below
  store: { isFullScreen: true, useDefaultInAnimation: false, useDefaultOutAnimation: false },

  // a touch beside it would leave boxes unopened
  card_box_open_view: { isCloseOnModalTouch: false, useDefaultInAnimation: false, useDefaultOutAnimation: false },

  // a touch beside it would leave the reward for later
  act_board_result_pop: { isCloseOnModalTouch: false, useDefaultInAnimation: false, useDefaultOutAnimation: false },

  act_treasure_view: mainView,
  role_dress_view: { ...mainView, releaseOnClose: true },

  // built anew for every opening: large, with changing prefabs, or with what each run of an event has of its own
  vip_info: loadedAnew,
  act_board_announce: loadedAnew,
  act_board_score: anew,
  act_treasure_announce: loadedAnew,
  common_notice: loadedAnew,
  announce_bingo: loadedAnew,
  bingo: anew,
  act_makeup_board_announce: loadedAnew,
  make_up_passport_pop: anew,
  common_spine_show: loadedAnew,
  dress_suit_preview_pop: loadedAnew,
  avatar_frame_setting_pop: anew,
  estate_assembly: { ...anew, useDefaultInAnimation: false },
  // it covers the screen by itself, and uncovers the map before it closes
  chapter_complete: { ...anew, isModal: false, useDefaultInAnimation: false, useDefaultOutAnimation: false },
  chapter_snapshoot: anew,
  ad_active: anew,
};

/** One for each popup; they hold what PopupManager keeps of it, so every manager takes its own. */
export const popupConfigs = () => Object.values(PopupId).map((id) => new PopupConfig(id, settings[id]));
