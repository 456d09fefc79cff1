/*
 * Shows the common reward panel over and over, each time with one more entry from a fixed list,
 * while the totals stay the same. Entries that are objects stand for amounts of a currency, and
 * strings name things; the panel takes the two kinds as separate lists.
 */
import { services } from '../../core/services.ts';
import type { EstateUICtrl } from '../../estate/hud/EstateUICtrl.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { PropertyItem } from '../../net/schema/gen/gamesrv.ts';
import { TestCaseBase } from './TestCaseBase.ts';

const { Power, Diamond, Gold } = PropertyType;
const TOTALS = [
  { Type: Power, Num: 100 },
  { Type: Diamond, Num: 50 },
  { Type: Gold, Num: 50 },
];
/** what each panel shows more than the one before */
const ADDED: readonly (PropertyItem | string)[] = [
  { Type: Power, Num: 20 },
  '103-1',
  { Type: Diamond, Num: 5 },
  '108-1',
  { Type: Gold, Num: 5 },
  '108-2',
  '108-2',
  '108-2',
  '108-2',
];

/** A panel of rewards that grows from one to nine, and begins anew. */
export class CommonRewardTestCase extends TestCaseBase {
  static override readonly type = 'test.CommonRewardTestCase';
  uiLayer!: EstateUICtrl;

  override async onExecute(): Promise<void> {
    // The count runs from 1 to 9 and wraps: 8 % 9 + 1 = 9, then 9 % 9 + 1 = 1.
    for (let count = 1; this.isValid; count = (count % ADDED.length) + 1) {
      // With a count of 3 this holds 20 Power, '103-1' and 5 Diamond, so the panel gets two
      // amounts and one thing.
      const shown = ADDED.slice(0, count);
      await services.effectLayer!.playCommonRewardAnimation(
        shown.filter((one) => typeof one !== 'string'),
        shown.filter((one) => typeof one === 'string'),
        TOTALS,
        this.uiLayer.btnGotoMerge.node.worldPosition,
      );
      await this.waitSeconds(1);
    }
  }
}
