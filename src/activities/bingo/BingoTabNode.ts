import { BaseComponent } from '../../core/BaseComponent.ts';
import type { BingoPop } from './BingoPop.ts';

/** the shop's tab; the missions are the first one, and the card stands between them */
export const SHOP = 2;

/** What the bingo popup shows under one of its tabs. */
export abstract class BingoTabNode extends BaseComponent {
  static override readonly type: string = 'ui.BingoTabNode';
  pop: BingoPop | null = null;
  /** as a click on a tab does */
  swtichTab!: (tab: number) => void;
}
