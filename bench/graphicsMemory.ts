import { openBrowser, Page } from '../test/browser/browser.ts';
import { logIn } from '../test/browser/logIn.ts';
import { servePages } from '../test/browser/servePages.ts';

type Card = WebGL2RenderingContext;
declare global {
  /** bytes that the graphics card holds for the page, and the most that it held */
  var memory: { now: number; most: number };
}

/** Runs in the page before anything else does. Nothing is drawn, which takes time, but no further memory. */
function countMemory(): void {
  const card = WebGL2RenderingContext.prototype;
  const textures = new Map<WebGLTexture, { bytes: number; hasCopies: boolean }>();
  const bound = (gl: Card): WebGLTexture => gl.getParameter(gl.TEXTURE_BINDING_2D);
  const count = ({ drawingBufferWidth, drawingBufferHeight }: Card) => {
    // what is drawn, its depth and stencil, and what is shown
    let now = drawingBufferWidth * drawingBufferHeight * 4 * 3;
    for (const { bytes, hasCopies } of textures.values()) now += bytes * (hasCopies ? 4 / 3 : 1);
    globalThis.memory = { now, most: Math.max(now, globalThis.memory?.most ?? 0) };
  };
  const after = (
    method: 'texImage2D' | 'generateMipmap' | 'deleteTexture',
    learn: (gl: Card, args: unknown[]) => void,
  ) => {
    const call = card[method] as (...args: unknown[]) => void;
    card[method] = function (this: Card, ...args: unknown[]) {
      call.apply(this, args);
      learn(this, args);
      count(this);
    };
  };
  after('texImage2D', (gl, args) => {
    const given = args.length > 6 ? { width: args[3], height: args[4] } : args[5];
    const { width, height } = given as { width: number; height: number };
    if (args[1] === 0) textures.set(bound(gl), { bytes: width * height * 4, hasCopies: false });
  });
  after('generateMipmap', (gl) => {
    textures.get(bound(gl))!.hasCopies = true;
  });
  after('deleteTexture', (_, [texture]) => textures.delete(texture as WebGLTexture));
  const uncounted = () => {
    throw new Error('this memory is not counted yet');
  };
  Object.assign(card, { texStorage2D: uncounted, renderbufferStorage: uncounted, drawElements() {}, drawArrays() {} });
}

/**
 * The most that the graphics card of a phone holds from the login on, while all popups open one after the other; what it
 * holds at the first board, and after the last popup.
 */
export async function graphicsMemory() {
  const pages = await servePages(true);
  const browser = await openBrowser();
  try {
    const page = await Page.open(browser, 'about:blank', { density: 2 });
    await page.tab.addInitScript(countMemory);
    await page.tab.goto(pages.address);
    await logIn(page);
    await page.tab.setViewportSize({ width: 390, height: 844 });
    const call = <T>(name: string) =>
      page.tab.evaluate<T>(`import('/bench/graphicsMemoryPage.ts').then((page) => page.${name}())`);
    const megabytes = async (of: 'now' | 'most') => (await page.tab.evaluate<number>(`memory.${of}`)) / 1e6;

    await call('rest');
    const board = await megabytes('now');
    const popups = await call<number>('openPopups');
    const rounded = (value: number) => Number(value.toFixed(1));
    const after = await megabytes('now');
    return { value: await megabytes('most'), unit: 'MB', board: rounded(board), after: rounded(after), popups };
  } finally {
    await browser.close();
    await pages.close();
  }
}
