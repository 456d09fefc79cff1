import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fetchFile, loadProgram } from './files.ts';

/** The waits that began, in place of those by the real time. */
let waits: AbortController[];
const runOut = () => waits.at(-1)!.abort(new Error('too late'));

beforeEach(() => {
  waits = [];
  vi.spyOn(AbortSignal, 'timeout').mockImplementation(() => {
    waits.push(new AbortController());
    return waits.at(-1)!.signal;
  });
});
afterEach(() => vi.restoreAllMocks());

test('a file may take its time while parts of it come; one that hangs is given up, so that it can be asked for anew', async () => {
  const line = new TransformStream<Uint8Array, Uint8Array>();
  const fetched = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(line.readable));
  const file = fetchFile('picture.webp');
  const writer = line.writable.getWriter();
  for (let parts = 1; parts < 4; parts++) {
    await writer.write(new Uint8Array(9));
    await vi.waitFor(() => expect(waits).toHaveLength(parts + 2)); // for the head, each part and the next one
  }
  runOut();
  await expect(file).rejects.toThrow('too late');
  expect(fetched.mock.lastCall![1]!.signal!.aborted).toBe(true);
});

test('a part of the program that hangs comes from another address at the next try', async () => {
  const hanging = () => new Promise<{ default: number }>(() => {});
  const load = Object.assign(hanging, { toString: () => '() => import("data:text/javascript,export default 7 //")' });
  const first = loadProgram(load);
  runOut();
  await expect(first).rejects.toThrow('too late');
  expect((await loadProgram(load)).default).toBe(7);
});
