import { serviceList } from '../src/app/serviceList.ts';
import { openServices, services } from '../src/core/services.ts';
import { World } from '../src/engine/headless/World.ts';
import { thingConfigAry } from '../src/net/schema/gen/config.ts';

const ROWS = 5000;
const RUNS = 40;

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1]!;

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
  const ours: number[] = [];
  const bare: number[] = [];
  for (let i = 0; i < RUNS; i++) {
    openServices(serviceList);
    const { resManager, tableManager } = services;
    resManager.loadTableAsync = async () => bytes;
    tableManager.addCfg('Thing', thingConfigAry);
    tableManager.setCustomProc('Thing', services.tableProcessors.Thing);
    const start = performance.now();
    await tableManager.loadTable('Thing');
    const middle = performance.now();
    thingConfigAry.decode(bytes);
    ours.push(middle - start);
    bare.push(performance.now() - middle);
  }
  return { value: median(ours) / median(bare), unit: 'times bare decoding' };
}
