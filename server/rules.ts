import type { Rules } from './Call.ts';
import { manualRules } from './manual.ts';
import { startRules } from './start.ts';
import { stepRules } from './steps.ts';
import { thingRules } from './things.ts';
import { walletRules } from './wallet.ts';

/** Each command's rule; a command without one is refused. */
export const rules: Rules = { ...startRules, ...walletRules, ...stepRules, ...thingRules, ...manualRules };
