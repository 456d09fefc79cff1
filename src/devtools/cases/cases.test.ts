/*
 * Checks the order in which the runner handles a case, and the order in which the module registry
 * starts its modules. Both tests run in a headless world and compare recorded output, either a log
 * the case writes itself or the lines the platform printed.
 */
import { expect, test } from 'vitest';
import { World } from '../../engine/headless/World.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { testModuleManager } from '../unused/testModuleManager.ts';
import { TestCaseBase } from './TestCaseBase.ts';
import { TestCaseName, TestSuiteRunner } from './TestSuiteRunner.ts';

test('the runner sets a case up, puts it into the scene and runs it', async () => {
  const world = new World();
  const log: unknown[] = [];
  class Case extends TestCaseBase {
    name = '';
    /**
     * The log keeps whether the node was active in the tree at each call, which tells setup before
     * the add from execution after it.
     */
    override onSetup = () => log.push([this.name, 'set up', this.node.activeInTree]);
    override onExecute = () => log.push([this.name, 'runs', this.node.activeInTree]);
  }
  const one = (testCaseName: TestCaseName, name: string) => ({
    testCaseName,
    prefab: prefab(() => node(name, {}, [make(Case, { name })])),
  });
  // Both entries share one name, so the expected log also proves that only the first match is
  // built.
  const testCases = [one(TestCaseName.Invite, 'first'), one(TestCaseName.Invite, 'second')];
  // The second suite asks for None, which no entry has, and so must end in the printed message.
  for (const runTestCase of [TestCaseName.Invite, TestCaseName.None])
    world.loop.scene.add(node('suite', {}, [make(TestSuiteRunner, { runTestCase, testCases })]));
  // One frame lets both runners start.
  await world.frames(1);
  expect(log).toEqual([
    ['first', 'set up', false],
    ['first', 'runs', true],
  ]);
  expect(world.printed.at(-1)!.values).toEqual(['test case not found => None']);
});

test('the registry makes all modules before the first one begins', async () => {
  const world = new World();
  await testModuleManager();
  // Both modules pass each phase before either enters the next, so Purchase is initialized before
  // Login is post-initialized.
  expect(world.printed.map(({ values }) => values.join(' '))).toEqual([
    'testModuleManager START------ ',
    'LoginModule onInitialize',
    'PurchaseModule onInitialize',
    'LoginModule onPostInitialized',
    'PurchaseModule onPostInitialized',
    'LoginModule login',
    'PurchaseModule buyGiftPack id',
    'isSuccess: false',
    'testModuleManager END------ ',
  ]);
});
