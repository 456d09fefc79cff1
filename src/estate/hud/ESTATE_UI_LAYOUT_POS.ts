/** where a button of the estate stands: in the left column, or in the panel that unfolds on the right */
export enum ESTATE_UI_LAYOUT_POS {
  LEFT_UP,
  RIGHT_UP,
}
