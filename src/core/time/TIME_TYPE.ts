/** The tick groups: every 0.2, 1, 5, 60 and 3600 seconds. */
export enum TIME_TYPE {
  FREQUENT,
  SECOND,
  THRESHOLD,
  MINUTE,
  HOUR,
  /** how many there are */
  MAX,
}
