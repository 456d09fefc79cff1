import type { Rules } from './Call.ts';
import { startRules } from './start.ts';
import { walletRules } from './wallet.ts';

/** Each command's rule; a command without one is refused. */
export const rules: Rules = { ...startRules, ...walletRules };
