import { expect, test, vi } from 'vitest';
import { BingoModule } from '../activities/bingo/BingoModule.ts';
import { PetModule } from '../collections/pets/PetModule.ts';
import { Module } from '../core/Module.ts';
import { BOARD_ID } from '../net/schema/enums.ts';
import { startGame } from './testing/startGame.ts';

const ORDER =
  'Bag Order Tag ActBoard Merge Weal ActTreasure BlindBox Announce MergeFall Vip ActMakeupBoard Guide WishingBottle Gallery BuyProd CardCollection CommonNotice GrowthFund NewFunUnlock'
    .split(' ')
    .map((name) => `${name}Module`);

test('the login brings the wallet, the boards and the tables', async () => {
  const { dataManager, moduleManager, world } = await startGame();
  const { property } = dataManager;
  expect([property.gold, property.power, property.diamond, property.crystal, property.star]).toEqual([
    30, 100, 50, 0, 0,
  ]);
  expect(dataManager.powerRecoverLimit).toBe(100);
  expect(dataManager.getBoardDataByID(BOARD_ID.MAIN)?.csGrids).toHaveLength(62);
  expect(dataManager.getBoardDataByID(BOARD_ID.MAIN)?.gridsOnBoard).toHaveLength(62);
  expect(dataManager.gridsInBag).toHaveLength(4);
  expect(dataManager.prodCtrlMap.get(3)?.[0]).toMatchObject({ ID: 34, Pos: 32 });
  expect(dataManager.defaultEntryView).toBe('estate');
  expect(moduleManager.ready).toBe(true);

  const { thingAttrTable, itemAttrTable, producerAttrTable, unlockAttrTable, orderTable } = dataManager;
  for (const list of [thingAttrTable, itemAttrTable, producerAttrTable, unlockAttrTable, orderTable])
    expect(list.length).toBeGreaterThan(0);
  expect(dataManager.findThingAttr(23)).toMatchObject({ category: 3, level: 3 });
  expect(dataManager.findThingAttr(23)?.descTitle).toBeTruthy();
  expect(world.errors).toEqual([]); // a table that's missing would have said so
});

test('the modules start in their order, those of the class map last', async () => {
  const started: string[] = [];
  const note = vi.spyOn(Module.prototype, 'init').mockImplementation(function (this: Module) {
    started.push(this.name);
  });
  const { moduleManager, loginModule } = await startGame();
  note.mockRestore();
  // those that only inherit init() tell the order
  const place = (name: string) => (ORDER.includes(name) ? ORDER.indexOf(name) : ORDER.length);
  expect(started).toEqual([...started].sort((a, b) => place(a) - place(b)));

  expect(moduleManager.getModule(BingoModule)).toBe(moduleManager.bingoModule);
  const pet = moduleManager.getModule(PetModule);
  expect(pet).toBeInstanceOf(PetModule);
  expect(moduleManager.addModule(PetModule)).toBe(pet);
  const { bagModule } = moduleManager;
  loginModule.sendGetUserInfoReq();
  expect(moduleManager.bagModule).toBe(bagModule);
});
