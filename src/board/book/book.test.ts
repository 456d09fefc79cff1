/*
 * Drives the book popups with simulated taps and checks what their nodes show against the game's
 * tables and bookModule. openBook lays things on the board, opens the book from the description of
 * a chosen cell and returns helpers that read the page. The last two tests do without it: one
 * opens the special page through bookModule, the other checks only the list of known things.
 */
import { expect, test, vi } from 'vitest';
import { CANDY, POCKET } from '../../app/testing/kinds.ts';
import { openScene } from '../../app/testing/openScene.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { assets } from '../../engine/assets/assets.ts';
import { ThingManualUnlockStatus } from '../../net/schema/enums.ts';
import { Description } from '../info/Description.ts';
import { BookPop } from './BookPop.ts';
import { BookThingHandler } from './BookThingHandler.ts';
import { SpecialThingPop } from './SpecialThingPop.ts';

const { Unlocked, Show } = ThingManualUnlockStatus;
const BEST_POCKET = POCKET + 5;

/** the store's offers, to which the book leads */
const has = assets.has.bind(assets);
// The original was bound before the spy took its place, so the fallback doesn't call the mock
// again. BookPop shows its link only if this id is reported as present.
vi.spyOn(assets, 'has').mockImplementation((id) => id === PopupId.ITEM_SUPPLY || has(id));

/**
 * The keys of things are board cells and the values kinds; cell is the one whose description leads
 * to the book.
 */
async function openBook(things: Record<number, number>, cell: number) {
  const opened = await openScene(PopupId.BOOK, PopupId.SPECIAL_THING);
  const { scene, player, world, tap } = opened;
  // Set before the book opens, because onInit reads it once to decide about the link.
  PlatformConfig.GIFT_PACK = true;
  await player.arrange(things);
  await player.settle();
  await player.tap(cell);
  await tap(scene.findComponent(Description)!.bookViewBtn.node);
  await world.pass(1);
  // A function and not a value, since following an origin closes this page and opens another.
  const book = () => scene.findComponent(BookPop)!;
  // Counts active children only, so that cells which are switched off don't pass for levels.
  const cells = () => book().book_content.children.filter(({ active }) => active);
  return {
    ...opened,
    book,
    /** a letter for each level: seen, greyed, or hidden */
    levels: () =>
      cells().map((node) => {
        const { icon, hide } = node.getComponent(BookThingHandler)!;
        // hide is asked first: a covered level isn't grey either and would otherwise read as seen.
        return hide.active ? '?' : icon.grayscale ? 'g' : 's';
      }),
    origins: () => book().getBy.children.filter(({ active }) => active),
    cells,
  };
}

test('the book shows what was found of a chain, and leads to where it comes from', async () => {
  const { game, world, tap, book, levels, origins } = await openBook({ 10: CANDY + 1, 11: BEST_POCKET }, 10);
  const { bookModule, dataManager } = game;
  const { category } = dataManager.findThingAttr(CANDY)!;
  expect(levels()).toHaveLength(dataManager.findThingMaxLevel(category, 1));
  // Index 1 is level 2, the candy that lies on the board; the last level was never found and stays
  // covered.
  expect(levels()[1]).toBe('s');
  expect(levels().at(-1)).toBe('?');
  expect([book().cur_name.text, book().go.active]).toEqual([
    `${dataManager.findThingAttr(CANDY + 1)!.descTitle} Lv.2`,
    true,
  ]);

  // the pocket is shown as the best one that the player has
  expect(bookModule.getProduceThings()).toContain(BEST_POCKET);
  // Origin cells are built from this same list in the same order, so an index in the list also
  // finds the cell.
  await tap(origins()[bookModule.getProduceThings().indexOf(BEST_POCKET)]!);
  await world.pass(1);
  // The new page wasn't opened from the board, so the link that was there before is gone.
  expect([bookModule.getCurThing()?.id, book().go.active]).toEqual([BEST_POCKET, false]);
  expect(world.errors).toEqual([]);
});

test('the detail of a producer tells what it brings', async () => {
  const { game, world, tap, book, cells } = await openBook({ 10: POCKET }, 10);
  const level = game.dataManager.findThingAttr(POCKET)!.level;
  // Cells start at level 1, hence the index is one less than the level.
  await tap(cells()[level - 1]!);
  const { thing_produce, thing_normal, thingDes, backBtn } = book();
  expect([thingDes.active, thing_produce.node.active, thing_normal.node.active]).toEqual([true, true, false]);
  // The panel lists the products of both production types, but this takes those of detail[0]
  // alone, so the count below holds as long as the other type adds none for this pocket.
  const { product } = game.dataManager.producerAttrTable.find(({ id }) => id === POCKET)!.detail[0];
  expect(thing_produce.content.children.filter(({ active }) => active)).toHaveLength(product.length);
  await tap(backBtn.node);
  expect(thingDes.active).toBe(false);
  expect(world.errors).toEqual([]);
});

test('a producer without power has a page of its own, where each level shows its products', async () => {
  const { game, world, scene } = await openScene(PopupId.SPECIAL_THING);
  const { bookModule, dataManager } = game;
  // Searched in the table and not fixed by id, so the test follows the data; !power accepts both 0
  // and no value.
  const free = dataManager.producerAttrTable.find(({ id, power }) => {
    const attr = dataManager.findThingAttr(id);
    return !power && attr?.produce && attr.can_use;
  })!;
  // Only the kind is passed on; finding SpecialThingPop in the scene below shows that reInitialize
  // chose that page for it.
  bookModule.reInitialize(free.id);
  await world.pass(1);
  const pop = scene.findComponent(SpecialThingPop)!;
  const products = () => pop.contentItem.children.filter(({ active }) => active).length;
  expect(products()).toBe(free.product.length);
  expect(world.errors).toEqual([]);
});

test('the book knows from the start what lies on the board, and each kind once', async () => {
  const { bookModule, dataManager, world } = await startGame();
  await world.pass(2);
  const known = bookModule.getBookThing().map(({ ThingID }) => ThingID);
  // Makes sure there is a first kind for the steps below, which take it with a non-null assertion.
  expect(known.length).toBeGreaterThan(0);
  const [kind] = known;
  // The same kind is set twice with different statuses: the list must keep its length and order,
  // while the attr ends with the later status.
  await bookModule.setBookThing([{ ThingID: kind!, Status: Show }]);
  await bookModule.setBookThing([{ ThingID: kind!, Status: Unlocked }]);
  expect(bookModule.getBookThing().map(({ ThingID }) => ThingID)).toEqual(known);
  expect(dataManager.findThingAttr(kind!)!.galleryStatus).toBe(Unlocked);
});
