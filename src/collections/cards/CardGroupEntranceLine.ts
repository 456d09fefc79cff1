/*
 * Holds the entrances of one row, which the collection popup fills or hides by position.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { CardGroupEntrance } from './CardGroupEntrance.ts';

/** Three groups side by side. */
export class CardGroupEntranceLine extends BaseComponent {
  static override readonly type = 'CardGroupEntranceLine';
  items: readonly CardGroupEntrance[] = [];
}
