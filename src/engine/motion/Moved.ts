import { Node } from '../Node.ts';

/** what these properties are where nothing is hidden */
const FULL: Readonly<Record<string, number>> = { scaleX: 1, scaleY: 1, opacity: 255 };
const SHIFTED = new Set(['x', 'y', 'angle']);

const all = new WeakMap<object, Map<string, Moved>>();

/**
 * One property that clips move, and where it rests without them. What anybody else writes to it is its new rest, so
 * that a node can be placed, tweened or laid out while a clip runs on it.
 */
export class Moved {
  /** what a clip wrote last */
  private written = Number.NaN;
  private rested = 0;

  private constructor(
    private readonly owner: Record<string, number>,
    readonly property: string,
  ) {}

  /** There is one for each property, whatever moves it. */
  static of(owner: object, property: string): Moved {
    const own = all.get(owner) ?? new Map<string, Moved>();
    const moved = own.get(property) ?? new Moved(owner as Record<string, number>, property);
    all.set(owner, own.set(property, moved));
    return moved;
  }

  get value(): number {
    return this.owner[this.property]!;
  }
  set value(value: number) {
    this.owner[this.property] = value;
    this.written = this.value;
  }
  get rest(): number {
    const { value } = this;
    if (value !== this.written) {
      // what was hidden ahead of its appearance appears whole
      this.rested = value || (this.isNode && FULL[this.property]) || 0;
      this.written = value;
    }
    return this.rested;
  }
  /** the property's value where a clip says so much */
  at(value: number): number {
    const { rest } = this;
    if (!this.isNode) return value;
    if (SHIFTED.has(this.property)) return rest + value;
    return this.property in FULL ? rest * value : value;
  }
  private get isNode(): boolean {
    return this.owner instanceof Node;
  }
}
