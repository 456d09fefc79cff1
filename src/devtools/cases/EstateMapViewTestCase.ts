/*
 * Gathers the chapter items and summaries found under the map's node and hands them to the map's
 * content. This happens in the setup step, so both lists are filled before the case enters the
 * scene.
 */
import { EstateMapChapterItem } from '../../estate/map/EstateMapChapterItem.ts';
import { EstateMapChapterSummary } from '../../estate/map/EstateMapChapterSummary.ts';
import { EstateMapViewCtrl } from '../../estate/map/EstateMapViewCtrl.ts';
import { TestCaseBase } from './TestCaseBase.ts';

/** The map with all markers and signs that it holds. */
export class EstateMapViewTestCase extends TestCaseBase {
  static override readonly type = 'test.EstateMapViewTestCase';

  override onSetup(): void {
    const map = this.node.findComponent(EstateMapViewCtrl)!;
    map.content.items = map.node.findComponents(EstateMapChapterItem);
    map.content.summary = map.node.findComponents(EstateMapChapterSummary);
  }
}
