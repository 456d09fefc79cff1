import type { Page } from './browser.ts';

/** Logs somebody in by the developers' first page; all but new players have been through the tutorial. */
export async function typeId(page: Page, openid: string, isNew = false): Promise<void> {
  if (!isNew) await passTutorial(openid);
  await page.value('document.body.dataset.ready');
  await page.tap({ x: 405, y: 640 });
  await page.tab.keyboard.type(openid);
  await page.tap({ x: 405, y: 370 });
}

/** The same, and on to the board. */
export async function logIn(page: Page, openid = 'somebody'): Promise<void> {
  await typeId(page, openid);
  await page.value(`document.body.dataset.scene === 'Game'`);
  await page.value(`import('/src/core/services.ts').then(({ services: { popupManager } }) => {
    const views = popupManager?.views;
    return !!views && !views.anim.node.active; // the curtain has opened
  })`);
  await page.tap({ x: 700, y: 120 }); // the way to the board
  await page.value(`document.body.dataset.view === 'merge'`);
}

export async function passTutorial(Openid: string): Promise<void> {
  await fetch(`${process.env.VITE_SERVER}/auth/api/passtutorial`, { method: 'POST', body: JSON.stringify({ Openid }) });
}
