import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fetchFile, loadProgram, MissingFile, onReplaced } from './files.ts';

/** The time-outs that were started; a test ends them in place of the clock. */
let waits: AbortController[];
const runOut = () => waits.at(-1)!.abort(new Error('too late'));

beforeEach(() => {
  vi.stubGlobal('document', { querySelector: () => ({ getAttribute: () => '/assets/index-1.js' }) });
  vi.stubGlobal('location', { href: '/' });
  waits = [];
  vi.spyOn(AbortSignal, 'timeout').mockImplementation(() => {
    waits.push(new AbortController());
    return waits.at(-1)!.signal;
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** What all requests for files are from now on. */
function answerBy(request: object): void {
  vi.stubGlobal('XMLHttpRequest', function XMLHttpRequest() {
    return request;
  });
}

test('a file may take its time while parts of it come; one that hangs is given up, so that it can be asked for anew', async () => {
  const request = { open() {}, send() {}, abort: vi.fn(), onprogress() {} };
  answerBy(request);
  const file = fetchFile('picture.webp');
  for (let parts = 0; parts < 3; parts++) {
    const patience = waits.at(-1)!;
    request.onprogress();
    patience.abort();
  }
  expect(request.abort).not.toHaveBeenCalled();
  runOut();
  await expect(file).rejects.toThrow('too late');
  expect(request.abort).toHaveBeenCalled();
});

test('a part of the program that hangs comes from another address at the next try', async () => {
  const hanging = () => new Promise<{ default: number }>(() => {});
  const load = Object.assign(hanging, { toString: () => '() => import("data:text/javascript,export default 7 //")' });
  const first = loadProgram(load);
  runOut();
  await expect(first).rejects.toThrow('too late');
  expect((await loadProgram(load)).default).toBe(7);
});

test('a view that is missing says so, also when the line breaks off while the page is looked at', async () => {
  const body = new ReadableStream({ pull: (page) => page.error(new Error('no line')) });
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body));
  await expect(loadProgram(() => Promise.reject(new Error('view')))).rejects.toThrow('view');
});

test('a newer release is told of once for all missing pictures, and for each view that is missing', async () => {
  const told = vi.fn();
  onReplaced(told);
  let page = '<script src="/assets/index-1.js">';
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(page));
  const request = { status: 404, open() {}, onload() {}, send: () => setImmediate(() => request.onload()) };
  answerBy(request);
  const miss = async () => {
    await expect(fetchFile('picture.webp')).rejects.toThrow(MissingFile);
    await new Promise(setImmediate);
    const pictures = told.mock.calls.length;
    await expect(loadProgram(() => Promise.reject(new Error('view')))).rejects.toThrow('view');
    return [pictures, told.mock.calls.length];
  };
  expect(await miss()).toEqual([0, 0]); // the host lacks them as well, so a new start wouldn't help
  page = '<script src="/assets/index-2.js">';
  expect([await miss(), await miss()]).toEqual([
    [1, 2],
    [2, 3],
  ]);
});
