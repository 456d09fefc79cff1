import { Logger } from '../core/Logger.ts';
import type { Node } from '../engine/Node.ts';
import type { Thing } from './Thing.ts';

/** One cell of a board or of the bag. */
export class GridData {
  private _locked = false;
  /** the unique id of a gift that the server is asked to put here; until it stands, nothing else may land */
  giftID = 0;
  thing: Thing | null = null;
  gridCtrl: Node | null = null;

  constructor(readonly index: number) {}

  /** the cell is taken: a thing stands on it, is on its way to it or has only just left */
  get locked(): boolean {
    return this._locked;
  }
  set locked(locked: boolean) {
    if (locked !== this._locked) new Logger('GridData').debug('locked:', locked, 'index:', this.index);
    this._locked = locked;
  }

  get isFree(): boolean {
    return !this.thing && !this.locked;
  }
  take(thing: Thing): void {
    this.thing = thing;
    this.locked = true;
    thing.gridIndex = this.index;
  }
  clear(): void {
    this.thing = null;
    this.locked = this.giftID > 0;
  }
  /** The thing that stood here has arrived elsewhere. */
  release(): void {
    if (!this.thing) this.clear();
  }
}

export const makeGrids = (count: number): GridData[] =>
  Array.from({ length: count }, (_, index) => new GridData(index));
