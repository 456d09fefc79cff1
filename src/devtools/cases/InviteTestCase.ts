/*
 * Adds no steps: its prefab is merely shown.
 */
import { TestCaseBase } from './TestCaseBase.ts';

export class InviteTestCase extends TestCaseBase {
  static override readonly type = 'test.InviteTestCase';
}
