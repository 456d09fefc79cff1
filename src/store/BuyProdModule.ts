import type { Thing } from '../board/Thing.ts';
import { Module } from '../core/Module.ts';
import type { BOARD_ID } from '../net/schema/enums.ts';

/** The producer packs. */
export class BuyProdModule extends Module {
  /** Offers a pack when a merge calls for it. */
  mergeTriggerThing(_boardId: BOARD_ID, _thing: Thing): void {}
}
