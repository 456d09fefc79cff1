import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import { discountParts, fullPrice, inFull } from './discount.ts';

/** Shows what a pack costs, what it would cost without its discount, and that discount. */
export class CutDown extends BaseComponent {
  static override readonly type = 'ex.CutDown';
  /** the discount's large and its small part */
  cutHead!: Label;
  cutBody!: Label;
  price!: Label;
  oldPrice!: Label;

  /** @param label the price in tenths of the full one, "10" for no discount */
  set(price: number, label: string): void {
    this.price.text = inFull(price);
    this.oldPrice.text = fullPrice(price, label);
    [this.cutHead.text, this.cutBody.text] = discountParts(label);
  }
}
