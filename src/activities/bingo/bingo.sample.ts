import type { Sample } from '../../devtools/page/Sample.ts';
import { BingoPop } from './BingoPop.ts';
import { sampleBingo } from './sampleBingo.ts';
import { dress } from './twoLooks.ts';

/** Shows one of the tabs. */
const show =
  (tab: number, shown: Parameters<typeof sampleBingo>[0] = {}): Sample =>
  (root) => {
    sampleBingo(shown);
    const popup = root.getComponent(BingoPop)!;
    dress(popup.host);
    popup.onBeforeOpen();
    popup.tabView.simiClick(tab);
  };

export default show(1);
export const missions = show(0);
export const shop = show(2);
export const full = show(1, { opened: [...Array(16).keys()], draws: 26 });
export const noTickets = show(1, { held: 0 });
export const newcomers = show(1, { isNewbie: true });
