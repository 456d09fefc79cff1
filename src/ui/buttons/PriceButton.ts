import type { Node } from '../../engine/Node.ts';
import { TapsBefore } from '../../engine/ui/TapsBefore.ts';
import { ButtonFixed } from './ButtonFixed.ts';

/** A button that costs something. No run of quick taps that began before its price came pays it. */
export class PriceButton extends ButtonFixed {
  /** all that one sees of it, to be greyed or hidden */
  face!: Node;
  protected override readonly tapsBefore = new TapsBefore(1500);
}
