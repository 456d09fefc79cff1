/*
 * Puts the book on a sample page without a player opening it: open prepares a board, tells
 * bookModule what is known, sets the current thing and category, and calls onInit by hand. The
 * samples differ in the kind they open, and the last one also emits the event that a tap on a
 * level would send.
 */
import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import type { Node } from '../../engine/Node.ts';
import { ThingManualUnlockStatus } from '../../net/schema/enums.ts';
import { findThingAttr } from '../questions/kinds.ts';
import { openSampleBoard, POCKET, putSample } from '../sampleThings.ts';
import { BookPop } from './BookPop.ts';

async function open(root: Node, kind: number): Promise<void> {
  openSampleBoard();
  putSample(3, POCKET);
  const { bookModule, dataManager } = services;
  // Of these, 105 and 305 get the status Show through the % 100 test below, so their icons are
  // grey. 602 is not among them, which leaves its chain covered.
  const known = [101, 102, 103, 104, 105, 301, 302, 303, 304, 305, 306, 307];
  services.tableManager.AfterTableReadFeature.resolve();
  PlatformConfig.GIFT_PACK = true;
  await bookModule.setBookThing(
    known.map((ThingID) => ({
      ThingID,
      Status: ThingID % 100 === 5 ? ThingManualUnlockStatus.Show : ThingManualUnlockStatus.Unlocked,
    })),
  );
  const attr = findThingAttr(kind)!;
  // Thing and category both have to be set before onInit, which returns early if either is
  // missing.
  bookModule.setCurThing(attr);
  bookModule.setCurCategory(dataManager.category.find(({ Category }) => Category === attr.category)!);
  root.getComponent(BookPop)!.onInit({ fromBoard: true });
}

const sample: Sample = (root) => open(root, 103);
export default sample;

/** A long text, and nothing found yet. */
export const unknown: Sample = (root) => open(root, 602);

/** The detail of a producer. */
export const producer: Sample = async (root) => {
  // Awaited first, since onInit hides the detail that the event is about to show.
  await open(root, POCKET);
  const { eventMgr } = services;
  eventMgr.emit(EVT.BOOK_THING_DES, findThingAttr(POCKET)!);
};
