/** Where a thing is. A lifted thing keeps `GRID` until it is dropped. */
export enum THING_POS_TYPE {
  GRID,
  BAG,
  HOVER,
  NONE,
}
