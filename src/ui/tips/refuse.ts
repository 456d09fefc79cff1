import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { TextKey } from '../i18n/languages.ts';
import { toast } from './toast.ts';

/** Answers a touch that can't do what it asks for: what was touched shakes, and a text may say why. */
export function refuse(touched: Node | null, key?: TextKey, ...args: string[]): void {
  playSound(AudioName.REFUSE);
  if (touched)
    tween(touched).to(0.05, { angle: 9 }).to(0.09, { angle: -8 }).to(0.09, { angle: 5 }).to(0.07, { angle: 0 }).start();
  if (key) toast(key, ...args);
}
