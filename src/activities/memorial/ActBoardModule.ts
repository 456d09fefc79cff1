import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { services } from '../../core/services.ts';

/** The memorial board. */
export class ActBoardModule extends Module {
  readonly isOnline: boolean = false;
  roomId = 0;

  onRoomReady(roomId: number): void {
    this.roomId = roomId;
    services.eventMgr.emit(EVT.ACT_BOARD_JOINED_ROOM, roomId);
  }
}
