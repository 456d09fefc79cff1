/** Switches that a developer changes here, and a release never. */
export const DevSwitches = {
  /** the plain send of the connection does nothing */
  MOCK_ENABLE: false as boolean,
  /** the button of the developer console */
  SHOW_GM_CONSOLE: false as boolean,
  /** the button that skips a step of the tutorial */
  SHOW_GUIDE_NEXT: false as boolean,
  /** log the command of each server message, and with the next its content */
  CS_LOG_ENABLE: true as boolean,
  VERBOSE_LOG_ENABLE: true as boolean,
  HEARTBEAT_LOG_ENABLE: false as boolean,
  /** stages are looked at outside the game, as their scenes set them */
  IS_ESTATE_EDITOR: false as boolean,
  /** how much more the estate's camera shows */
  CAMERA_SCALE_MULTIPLY: 1,
};
