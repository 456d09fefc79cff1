export enum SCROLL_VIEW_HELPER_DIRECTION {
  HORIZONTAL,
  VERTICAL,
}

/** the order in which a list's items run */
export enum SCROLL_VIEW_HELPER_ORDER {
  FORWARD,
  BACKWARD,
}

export enum SCROLL_VIEW_HELPER_FOLLOWER_STOP_TYPE {
  /** at the middle of an item */
  MIDDLE,
  /** in the gap after it */
  BETWEEN,
}
