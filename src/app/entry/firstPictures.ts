import { E_curView } from '../../core/E_curView.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { platform } from '../../engine/platform.ts';

// What a slow line brings while it has little else to do. Whoever shows it asks for it again.

/** One picture from each large file that every first view shows. */
const everywhere: readonly FrameName[] = ['property/1-1', 'avatar/head', 'hud/tasks'];

/** Brings what a player who comes back sees first: one by one, which leaves room for the tables. */
export async function bringFirstView(): Promise<void> {
  const { defaultEntryView, userInfo } = services.dataManager;
  const stage = (userInfo?.EstateInfo?.CurStageId ?? 1) as 1 | 2 | 3;
  const isBoard = defaultEntryView === E_curView.Merge;
  await assets.preloadScene('Game'); // it knows where the pictures are
  const own: readonly FrameName[] = isBoard ? ['thing/1-1'] : ['estate/part/cloud_340', `estate/${stage}/land`];
  if (isBoard) await assets.load('app/scenes/merge_view');
  for (const frame of ['scene/curtain', ...own, ...everywhere] as const) await platform.loadPicture(frame);
}

/** Brings the film, which somebody new to this device most likely sees. */
export async function expectNewPlayer(): Promise<void> {
  const [, pictures] = await services.cgCtrl.begin('guide/cg');
  const own = pictures.filter((frame) => /^(film|figure)\//.test(frame)); // all else comes by itself
  await Promise.all(own.map((frame) => platform.loadPicture(frame)));
}
