import { I18n, i18n } from '../src/ui/i18n/i18n.ts';

// test files share their modules: each begins with the language of a new program
Object.assign(i18n, new I18n());
