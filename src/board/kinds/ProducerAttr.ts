import { Logger } from '../../core/Logger.ts';

/** One way in which a producer emits. */
export class ProducerDetail {
  valid = false;
  /** seconds of one cool-down */
  cd = 0;
  /** content that the end of a cool-down brings */
  recover = 0;
  /** seconds of cool-down that one diamond skips */
  recoverRate = 0;
  full = 0;
  exhaust = 0;
  product: number[] = [];
  /** cumulative chances of the products */
  rate: number[] = [];
  status: never[] = [];

  setRate(weights: readonly number[]): void {
    if (weights.length !== this.product.length) {
      new Logger('ProducerDetail').error('length not fit!');
      return;
    }
    this.rate = cumulativeRates(weights);
  }
}

export function cumulativeRates(weights: readonly number[]): number[] {
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  let sum = 0;
  return weights.map((weight) => {
    sum += weight;
    return sum / total;
  });
}

/** What all producers of a kind have in common. */
export class ProducerAttr {
  /** starts empty with its cool-downs running instead of full */
  born_cd = false;
  readonly product: number[] = [];
  readonly detail = [new ProducerDetail(), new ProducerDetail()] as const;

  constructor(
    readonly id: number,
    /** a tap costs one power */
    readonly power = true,
    /** the kind that it becomes when its passive content runs out, 0 for none */
    readonly turn_to = 0,
  ) {}
}
