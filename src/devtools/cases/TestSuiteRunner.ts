/*
 * Builds the prefab listed under the chosen name, finds the test case on its root and takes it
 * through setup, entry into the scene and execution. An unlisted name, a null prefab or a root
 * without a test case ends in a printed message.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { platform } from '../../engine/platform.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { TestCaseBase } from './TestCaseBase.ts';

export enum TestCaseName {
  None = 0,
  Effect_Property_Animation = 1,
  Estate_Map_View = 2,
  Box_Reward_Animation = 3,
  Common_Reward = 4,
  Invite = 5,
  Rank_Pop = 6,
}
interface TestCaseInfo {
  readonly testCaseName: TestCaseName;
  readonly prefab: Prefab | null;
}

/** Runs one of its cases. */
export class TestSuiteRunner extends BaseComponent {
  static override readonly type = 'test.TestSuiteRunner';
  runTestCase = TestCaseName.None;
  testCases: readonly TestCaseInfo[] = [];

  override start(): void {
    platform.print('info', 'start');
    const { runTestCase } = this;
    // The first entry with the name wins, and later duplicates are ignored.
    const root = this.testCases.find(({ testCaseName }) => testCaseName === runTestCase)?.prefab?.build();
    const testCase = root?.getComponent(TestCaseBase);
    if (!root || !testCase) {
      platform.print('info', `test case not found => ${TestCaseName[runTestCase]}`);
      return;
    }
    // Setup must precede the add, since adding the root activates its components, which may need
    // what setup fills in.
    testCase.onSetup();
    this.node.add(root);
    testCase.onExecute();
  }
}
