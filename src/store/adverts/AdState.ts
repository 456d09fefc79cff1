/** Whether an advert of some kind can be watched now. */
export enum AdState {
  /** the server doesn't offer it */
  NOT_AVAILABLE,
  OUT_OF_TIMES,
  IN_CD,
  /** no video has loaded yet */
  AD_LOADING,
  READY_TO_PLAY,
}
