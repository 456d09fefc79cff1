import { expect, test } from 'vitest';
import { openBrowser, Page } from './browser.ts';
import { typeId } from './logIn.ts';
import { servePages } from './servePages.ts';

interface Seen {
  /** where the finger points, and how it moves */
  finger: { x: number; y: number } | null;
  clip: string | null;
  step: number;
  isGuide: boolean;
  waitsForTap: boolean;
}
const LOOK = `Promise.all([
  import('/src/core/services.ts'), import('/src/engine/Camera.ts'), import('/src/story/tutorial/NoviceGuideManager.ts'),
]).then(([{ services }, { Camera }, { NoviceGuideManager }]) => {
  const { dataManager, effectLayer, gameManager } = services;
  const { fingerRoot, finger } = NoviceGuideManager.instance ?? {};
  return {
    finger: fingerRoot?.activeInTree ? Camera.of(fingerRoot).toScreen(fingerRoot.worldPosition) : null,
    clip: finger?.getCurrent() ?? null,
    step: dataManager.guideStepCur,
    isGuide: dataManager.isGuide,
    waitsForTap: !!(effectLayer?.inPlayingRewardAni || gameManager?.tachieUI.touchEmpty.active),
  };
})`;
const END = 14;

test('somebody new sees the film, builds, and fills two orders by doing what the finger shows', async () => {
  const pages = await servePages(true);
  const browser = await openBrowser();
  const page = await Page.open(browser, pages.address, { size: [360, 640] });
  const look = () => page.tab.evaluate<Seen>(LOOK);
  const lookUntil = async (test: (seen: Seen) => unknown) => {
    for (;;) {
      const seen = await look();
      if (test(seen)) return seen;
    }
  };

  await typeId(page, 'never seen', true);
  await page.value(`document.body.dataset.scene === 'Game'`);
  while (!(await lookUntil(({ finger, waitsForTap }) => finger || waitsForTap)).finger)
    await page.tap({ x: 405, y: 720 });

  for (let { step } = await look(); step < END; { step } = await look()) {
    const isOther = (seen: Seen) => seen.step !== step;
    const { finger, clip } = await lookUntil((seen) => seen.finger || isOther(seen));
    if (clip?.endsWith('dianji') && finger) await page.tap(finger);
    else {
      await lookUntil((seen) => seen.clip === 'fang' || isOther(seen));
      const from = await lookUntil((seen) => seen.clip === 'dian' || isOther(seen));
      const to = await lookUntil((seen) => seen.clip === 'fang' || isOther(seen));
      if (from.finger && to.finger && !isOther(to)) await page.drag(from.finger, to.finger);
    }
    await page.tab.waitForTimeout(500);
  }
  await lookUntil(({ isGuide }) => !isGuide);
  expect(page.errors).toEqual([]);
  await browser.close();
  await pages.close();
});
