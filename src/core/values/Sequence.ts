import { instances } from '../Singleton.ts';

/** Gives out numbers from 1 on, its own or those of one count that all share. */
export class Sequence {
  private _instanceId = 1;

  constructor(private readonly _usingGlobalId = false) {}

  next(): number {
    if (!this._usingGlobalId) return this._instanceId++;
    const id = (instances.get(Sequence) as number | undefined) ?? 1;
    instances.set(Sequence, id + 1);
    return id;
  }
}
