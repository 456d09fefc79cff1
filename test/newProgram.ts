import { vi } from 'vitest';
import { DevSwitches } from '../src/core/DevSwitches.ts';
import { setAllSwitches } from '../src/core/PlatformConfig.ts';
import { I18n, i18n } from '../src/ui/i18n/i18n.ts';

// test files share their modules, but each begins like a new program
vi.restoreAllMocks();
Object.assign(i18n, new I18n());
setAllSwitches(true);
Object.assign(DevSwitches, { IS_ESTATE_EDITOR: false, SHOW_GM_CONSOLE: false });
