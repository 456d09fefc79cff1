/** What the player has of one kind of piece. */
export class JigsawData {
  count = 0;
  /** how many of them came from friends: they may be placed, but not sent on */
  lockCnt = 0;
  /** some came since the player last looked */
  hasNew = false;
  /** it stands in its place of the picture; never for the joker */
  used = false;

  /** @param id 1 to 9, or 10 for the joker */
  constructor(readonly id: number) {}
}
