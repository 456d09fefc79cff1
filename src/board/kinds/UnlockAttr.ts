/** How long a sealed kind stays sealed and what it becomes. */
export class UnlockAttr {
  constructor(
    readonly id: number,
    /** seconds until it opens by itself */
    readonly time: number,
    /** seconds that one diamond skips */
    readonly rate: number,
    readonly turn_to: number,
  ) {}
}
