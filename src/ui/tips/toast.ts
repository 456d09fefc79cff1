import { services } from '../../core/services.ts';
import { i18n } from '../i18n/i18n.ts';
import type { TextKey } from '../i18n/languages.ts';

/** Flashes a text over the game. */
export const toast = (key: TextKey, ...args: string[]): void => services.gm.lightTips?.show(i18n.t(key, ...args));
