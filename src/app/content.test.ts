import { beforeAll, expect, test } from 'vitest';
import { services } from '../core/services.ts';
import type { TableName } from '../core/tables/TableHolder.ts';
import { frames } from '../engine/frames.gen.ts';
import { type Tables, tableMessages } from '../net/schema/tables.ts';
import { assetLists } from './assetLists.ts';
import { startGame } from './testing/startGame.ts';

const tables = {} as { [Name in TableName]: Tables[Name][] };

beforeAll(async () => {
  const { world, tableManager } = await startGame();
  const names = Object.keys(tableMessages) as TableName[];
  const loading = names.map(async (name) => {
    tableManager.addCfg(name, tableMessages[name] as never);
    Object.assign(tables, { [name]: (await tableManager.loadTable(name))?.Ary });
  });
  await world.until(() => Object.keys(tables).length === names.length);
  await Promise.all(loading);
  expect(world.errors).toEqual([]);
});

test('every id that a table names exists', () => {
  const kinds = new Set(tables.Thing.map(({ ID }) => ID));
  const categories = new Set(tables.Thing.map(({ Category }) => Category));
  const producers = new Set(tables.Generalprod.map(({ ID }) => ID));
  const { Passiveprod, Activeprod } = tables;
  const cargos = [...Passiveprod.map((row) => row.Passive!), ...Activeprod.map((row) => row.Active!)];

  const named = {
    kinds: [
      tables.MergeFall.flatMap(({ ID, Thing }) => [ID, ...Thing.map((drop) => drop.ID || ID)]),
      tables.Generalprod.flatMap(({ ID, Turnto }) => [ID, Turnto || ID]),
      cargos.flatMap(({ Produce }) => Produce.map(({ ID }) => ID)),
      tables.Item.map(({ ID }) => ID),
      tables.Unlock.flatMap(({ ID, Turnto }) => [ID, Turnto]),
      tables.Order.flatMap(({ Duty }) => Duty.map(({ Thing }) => Thing)),
      tables.Starawardv2.flatMap(({ Thing }) => Thing.map(({ ID }) => ID)),
      tables.Thing.map(({ FillChangeTo, ID }) => FillChangeTo || ID),
    ].flat(),
    categories: [
      tables.Category.flatMap(({ Category, Change }) => [Category, Change || Category]),
      tables.Item.flatMap(({ Usage }) => Usage.flatMap(({ Limit }) => Limit.map(({ ID }) => ID))),
    ].flat(),
    producers: [...Passiveprod, ...Activeprod].map(({ ID }) => ID),
  };
  expect(named.kinds.filter((kind) => !kinds.has(kind))).toEqual([]);
  expect(named.categories.filter((category) => !categories.has(category))).toEqual([]);
  expect(named.producers.filter((kind) => !producers.has(kind))).toEqual([]);
  expect(kinds.size).toBe(tables.Thing.length);
});

test('everything has its texts in both languages and its picture', () => {
  const keys = [
    ...tables.Thing.flatMap(({ NameKey, DescriptionKey }) => [NameKey, DescriptionKey]),
    ...tables.Category.flatMap(({ NameKey, DescKey }) => [NameKey, DescKey]),
  ];
  for (const language of ['zh-cn', 'en-us']) {
    const texts = services.tableManager.i18nLangRes[language]!;
    expect(keys.filter((key) => !texts[key])).toEqual([]);
  }
  const pictures = tables.Thing.map(({ Category, Level }) => `thing/${Category}-${Level}`);
  expect(pictures.filter((name) => !(name in frames))).toEqual([]);
});

test('every producer that is made by merging has a large picture', async () => {
  await import('../engine/frames/producers.gen.ts');
  const producers = new Set(tables.Generalprod.map(({ ID }) => ID));
  const goneOn = new Set(tables.Category.map(({ Change }) => Change));
  const merged = tables.Thing.filter(({ Category, Level }) => Level > 1 || goneOn.has(Category));
  const pictures = merged.flatMap(({ ID, Category, Level }) =>
    producers.has(ID) ? `producer/${Category}-${Level}` : [],
  );
  expect(pictures.filter((name) => !(name in frames))).toEqual([]);
});

test('every suit is drawn, in the wardrobe and on the dance floor', () => {
  const figures = tables.DressSuit.flatMap(({ ID }) => [`popup/role_dress/role_skin_${ID}`, `dj/dj_dancer_${ID}`]);
  expect(figures.length).toBeGreaterThan(0);
  expect(figures.filter((figure) => !(figure in assetLists.prefabs))).toEqual([]);
});

test('the first producer leads to everything else', () => {
  const at = new Map(tables.Thing.map((row) => [`${row.Category}-${row.Level}`, row.ID]));
  const products = new Map<number, number[]>();
  for (const { ID, Passive } of tables.Passiveprod)
    products.set(
      ID,
      Passive!.Produce.map((product) => product.ID),
    );
  const changes = new Map(tables.Category.map(({ Category, Change }) => [Category, Change]));
  const reached = new Set([24]);
  for (const kind of reached) {
    const { Category, Level } = tables.Thing.find(({ ID }) => ID === kind)!;
    const merged = at.get(`${Category}-${Level + 1}`) ?? at.get(`${changes.get(Category)}-1`);
    for (const next of [...(products.get(kind) ?? []), merged]) if (next) reached.add(next);
  }
  const ordinary = tables.Thing.filter(({ Category }) => Category < 100);
  expect(ordinary.filter(({ ID }) => !reached.has(ID)).map(({ ID }) => ID)).toEqual([]);
});
