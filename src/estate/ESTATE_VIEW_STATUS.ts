/** What the estate's bubbles offer: something to build, or another look for what stands. */
export enum ESTATE_VIEW_STATUS {
  TASK = 0,
  DECORATE = 1,
}
