/** Whether the server goes along with the player's steps. */
export enum SYNC_STATUS {
  NORMAL,
  WAIT_USER_DATA_RELOAD,
}
