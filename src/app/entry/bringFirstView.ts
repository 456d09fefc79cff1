import { E_curView } from '../../core/E_curView.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { platform } from '../../engine/platform.ts';

/** One picture from each of the large files that every first view shows. */
const everywhere: readonly FrameName[] = ['property/1-1', 'scene/curtain', 'avatar/head', 'hud/tasks'];

/** Has the line bring what a player who comes back sees first, while it brings the tables and the game isn't open. */
export async function bringFirstView(): Promise<void> {
  const { defaultEntryView, userInfo } = services.dataManager;
  const stage = (userInfo?.EstateInfo?.CurStageId ?? 1) as 1 | 2 | 3;
  const isBoard = defaultEntryView === E_curView.Merge;
  await assets.preloadScene('Game'); // it knows where the pictures are
  const own: readonly FrameName[] = isBoard ? ['thing/1-1'] : ['estate/part/cloud_340', `estate/${stage}/land`];
  if (isBoard) await assets.load('app/scenes/merge_view');
  // one by one: the game opens, and asks for all of them, when the tables are there
  for (const frame of [...own, ...everywhere]) await platform.loadPicture(frame);
}
