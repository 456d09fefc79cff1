/** Seconds until a popup closes by itself. */
export const closesAfter = {
  /** the announcement of a feature, once it was touched */
  touch: 0.1,
  /** one that has nothing to show */
  nothing: 0.2,
};
