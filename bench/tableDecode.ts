import { serviceList } from '../src/app/serviceList.ts';
import { openServices, services } from '../src/core/services.ts';
import { World } from '../src/engine/headless/World.ts';
import { thingConfigAry } from '../src/net/schema/gen/config.ts';

const ROWS = 5000;
const RUNS = 100;

/** the time of an undisturbed run */
const quiet = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 2]!;

/** Reads a table as the game does, from bytes to the records of its owner, against the library's decoding alone. */
export async function tableDecode() {
  const Ary = Array.from({ length: ROWS }, (_, i) => ({
    ID: i,
    Category: i >> 4,
    Level: (i & 15) + 1,
    Name: `thing ${i}`,
    NameKey: `thing.name_${i}`,
    Description: `What thing ${i} is good for`,
    DescriptionKey: `thing.description_${i}`,
    Price: i % 50,
    ActivePrice: i % 9,
    BallPrice: i % 7,
    CollectReward: { Type: 1, ID: 5, Num: 1 },
  }));
  const bytes = new Uint8Array(thingConfigAry.encode(thingConfigAry.fromPartial({ Ary })).finish());

  new World();
  const times = { game: [] as number[], library: [] as number[] };
  const run = {
    game: () => services.tableManager.loadTable('Thing'),
    library: async () => thingConfigAry.decode(bytes),
  };
  for (let i = 0; i < RUNS; i++) {
    openServices(serviceList);
    const { dataManager, resManager, tableManager } = services; // made before the clock runs
    dataManager.isTablesReady = false;
    resManager.loadTableAsync = async () => bytes;
    tableManager.addCfg('Thing', thingConfigAry);
    tableManager.setCustomProc('Thing', services.tableProcessors.Thing);
    // whoever comes second pays for the other's garbage, so they take turns
    for (const side of i % 2 ? (['game', 'library'] as const) : (['library', 'game'] as const)) {
      const start = performance.now();
      await run[side]();
      times[side].push(performance.now() - start);
    }
  }
  return { value: quiet(times.game) / quiet(times.library), unit: 'times bare decoding' };
}
