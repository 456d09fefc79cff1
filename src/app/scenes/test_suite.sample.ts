import { services } from '../../core/services.ts';
import { TestCaseName, TestSuiteRunner } from '../../devtools/cases/TestSuiteRunner.ts';
import { loadThings } from '../../devtools/loadThings.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { ownEstate } from '../../estate/sampleEstate.ts';
import { UserInfo } from '../../net/schema/gen/gamesrv.ts';
import { NEWEST_CONFIG } from '../../net/schema/transport.ts';

/** Has a case run once there is what it shows. */
const run =
  (name: TestCaseName): Sample =>
  async (root) => {
    root.active = false;
    root.getComponent(TestSuiteRunner)!.runTestCase = name;
    services.dataManager.userInfo = UserInfo.fromPartial({ Uid: '10042' });
    ownEstate((unit) => unit < 9);
    services.resManager.initializeConfig(NEWEST_CONFIG);
    await loadThings();
    root.active = true;
  };

export default run(TestCaseName.Effect_Property_Animation);
export const map = run(TestCaseName.Estate_Map_View);
export const box = run(TestCaseName.Box_Reward_Animation);
export const rewards = run(TestCaseName.Common_Reward);
export const invite = run(TestCaseName.Invite);
export const ranks = run(TestCaseName.Rank_Pop);
