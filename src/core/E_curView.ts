/** The main views. */
export enum E_curView {
  /**
   * The transition event of Payloads carries these values, alone or with a board.
   */
  Merge = 'merge',
  Estate = 'estate',
  Map = 'map',
  ActTreasure = 'act_treasure',
  RoleDress = 'role_dress',
  DJ = 'dj',
}
