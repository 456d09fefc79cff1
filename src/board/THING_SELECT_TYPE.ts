/** Cells that `THING_SELECTED` names though no board has them. */
export enum THING_SELECT_TYPE {
  /** a drag begins: nothing is selected */
  MOVE = -3,
}
