import type { Sample } from '../../devtools/page/Sample.ts';
import { AnnounceBingoPop } from './AnnounceBingoPop.ts';
import { sampleBingo } from './sampleBingo.ts';
import { dress } from './twoLooks.ts';

const show =
  (isNewbie: boolean): Sample =>
  (root) => {
    sampleBingo({ isNewbie });
    dress(root.getComponent(AnnounceBingoPop)!.host);
  };
export default show(false);
export const newcomers = show(true);
