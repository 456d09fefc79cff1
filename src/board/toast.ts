import { services } from '../core/services.ts';
import { i18n } from '../ui/i18n/i18n.ts';
import type { TextKey } from '../ui/i18n/languages.ts';

/** Flashes a text over the game. */
export const toast = (key: TextKey): void => services.gameManager?.lightTips.show(i18n.t(key));
