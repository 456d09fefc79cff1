import { BaseComponent } from '../../core/BaseComponent.ts';
import type { BingoPop } from './BingoPop.ts';

/** What the bingo popup shows under one of its tabs. */
export abstract class BingoTabNode extends BaseComponent {
  static override readonly type: string = 'ui.BingoTabNode';
  pop: BingoPop | null = null;
  /** as a click on a tab does */
  swtichTab!: (tab: number) => void;
}
