import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import { BOARD_ID, UniPropType } from '../net/schema/enums.ts';
import type { thing, UniProp } from '../net/schema/gen/gamesrv.ts';

type List<T> = readonly T[] | null | undefined;

/** Takes the currency totals of a reply and the things and avatar frames that it brought. */
export function receiveUserPropChanged(
  currentProps: List<UniProp>,
  rewards: List<UniProp>,
  emitGiftUpdate = true,
  emitPropertyEvents = true,
): void {
  const { dataManager, eventMgr } = services;
  dataManager.changePropertyByUniProps(currentProps, emitPropertyEvents);

  const boards = new Set<BOARD_ID>();
  for (const { Type, ID, Num, BoardID } of rewards ?? []) {
    if (Type === UniPropType.UniPropTypeThing) {
      const board = dataManager.getBoardDataByID(BoardID);
      if (!board || Num <= 0) continue;
      boards.add(BoardID);
      const things = Array<number>(Num).fill(ID);
      board.cacheThings.push(...things);
      board.cacheThingDelta.push(...things);
    } else if (Type === UniPropType.UniPropAvatarFrame) {
      dataManager.newAvatarFrames.set(ID, true);
      dataManager.ownedAvatarFrames.set(ID, true);
      eventMgr.emit(EVT.USER_AVATAR_FRAME_INFO_CHANGED);
    }
  }
  if (emitGiftUpdate) for (const board of boards) eventMgr.emit(EVT.GIFT_UPDATE, board);
  updateCardInfosData(currentProps);
}

export function updateCardInfosData(props: List<UniProp>): void {
  if (!props?.length) return;
  const { cards } = services.moduleManager.cardCollectModule;
  for (const { Type, ID, Num } of props) {
    const card = Type === UniPropType.UniPropTypeCard && cards.get(ID);
    if (!card) continue;
    card.isNew = card.count === 0;
    card.count = Num;
  }
  services.eventMgr.emit(EVT.CARD_COLLECTION_REDDOT_CHANGED);
}

/** Appends things to the main board's gift queue. */
export function addGifts(things: List<Pick<thing, 'Id'>>): void {
  const { dataManager } = services;
  const board = dataManager.getBoardDataByID(BOARD_ID.MAIN);
  if (!board) {
    dataManager.logger.error('addGifts error. boardData not exist!');
    return;
  }
  const ids = (things ?? []).map(({ Id }) => Id);
  board.cacheThings.push(...ids);
  board.cacheThingDelta.push(...ids);
}
